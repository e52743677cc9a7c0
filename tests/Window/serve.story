# Two players reach a server with the line that it prints, and one is known there again after both have been started anew.
serve
settle --server "$server"
as two
settle --server "$server"
answered() { grep -q "/User/$1[A-Za-z]* 200" "$kept/$player.log"; }
within "$PATIENCE" answered ''
stop
stop_server
serve
start
within "$PATIENCE" answered Login
[ ! -e "$profile/server" ]
