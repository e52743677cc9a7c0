# The keyboard alone leads through the first steps; a name is refused with a word, and the settings begin with what a newcomer needs.
start
click wizard.known
see wizard.help
key Return
see wizard.confirm
key Return
see wizard.start
key Return
gone wizard.start
past_bonus

click title.mypage
see mypage.online
click mypage.rename
click name.ok
see name.empty
picture refused
text WWWWWWWWWW
key Return
gone name.ok
picture mypage
key Escape
scene Title

click title.setting
see setting.language
picture settings
scroll_to setting.play
picture ways
click setting.play
click setup.start
scene NormalGame
see WWWWWWWWWW
move 7g 7f
picture name
