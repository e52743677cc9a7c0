using SkiaSharp;

namespace Shogi.Stage;

/// <summary>What the stage needs of the desktop. The window implements it, and so does the headless driver.</summary>
public interface IHost
{
    /// <summary>Size of the picture in pixels.</summary>
    SKSizeI PixelSize { get; }

    /// <summary>The profile's own folder, for files beside the preferences.</summary>
    string DataFolder { get; }

    /// <summary>The language the desktop is set to, such as "ja" or "zh-TW"; "" when it doesn't say.</summary>
    string SystemLanguage { get; }

    /// <summary>What the desktop calls the window.</summary>
    string Title { set; }

    string Clipboard { get; set; }

    /// <summary>Keeps the screen from sleeping.</summary>
    bool KeepAwake { set; }

    /// <summary>Puts a PNG file's picture on the clipboard. False when the desktop doesn't take it.</summary>
    bool CopyPicture(byte[] png);

    /// <summary>Hands an absolute http, https or mailto address to the desktop. False when nothing could open it.</summary>
    bool Open(Uri address);

    /// <summary>Shows a folder in the desktop's file manager. False when there is no such folder or nothing could show it.</summary>
    bool OpenFolder(string path);

    /// <summary>Begins text input with the field's box and cursor in canvas units, so that the input method's window stands beside them.</summary>
    /// <param name="foot">Where the window stands if it can't follow the cursor from line to line.</param>
    /// <param name="masked">A password is typed: each key gives its letter, whatever input method is on.</param>
    void StartTextInput(SKRect field, float cursorX, float foot, bool masked);

    void StopTextInput();

    /// <summary>Ends the app in the ordinary way: pause, then quit.</summary>
    void Quit();
}
