/*
 * Info reaches the console only when error output is redirected.
 */
namespace Shogi.Stage;

public enum LogLevel { Info, Warning, Error }
