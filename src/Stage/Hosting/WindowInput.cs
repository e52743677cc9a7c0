/*
 * Translates SDL events into calls on the input router, with positions passed through toCanvas
 * first. Handle dispatches on the event type and leaves presses, touches and keys to helpers. The
 * mouse is pointer 0 and fingers are pointers from 1 up, so a touch can't be taken for the mouse.
 * Two pieces of state last between events: the mouse button that owns the current press, and the
 * slot each finger holds.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Turns the window's pointer, touches, wheel and keys into the stage's.</summary>
internal sealed unsafe class WindowInput(InputRouter input, Func<SKPoint, SKPoint> toCanvas, Func<SKSize> windowSize)
{
    /// <summary>
    /// The index plus 1 is the finger's pointer number. A null slot is free; slots are emptied
    /// rather than removed, so that other fingers keep their numbers.
    /// </summary>
    private readonly List<SDL_FingerID?> _fingers = [];
    /// <summary>
    /// 0 while no button owns a press.
    /// </summary>
    private SDLButton _pressed;

    public void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                // Sent after a drag that ended outside the window.
                if (e.motion.x == 0 && e.motion.y == 0) break;
                input.PointerMove(0, toCanvas(new SKPoint(e.motion.x, e.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                MouseDown((SDLButton)e.button.button, toCanvas(new SKPoint(e.button.x, e.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // With left held, a right click in between changes nothing: its release doesn't
                // match and the press goes on until left is released.
                if ((SDLButton)e.button.button != _pressed) break;
                _pressed = 0;
                input.PointerUp(0, toCanvas(new SKPoint(e.button.x, e.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // A flipped wheel reports the opposite sign, which is turned back here.
                float lines = e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -e.wheel.y : e.wheel.y;
                if (lines != 0) input.Wheel(toCanvas(new SKPoint(e.wheel.mouse_x, e.wheel.mouse_y)), lines);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                input.PointerLeft();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Finger(e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                KeyDown(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (Text(e.text.text) is { Length: > 0 } text) input.Text(text);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                string composing = Text(e.edit.text);
                // SDL counts characters, the router gets places in a UTF-16 string. In "a😀b" a
                // start of 1 and a length of 1 become place 1 and length 2.
                int from = Position(composing, e.edit.start);
                input.Composing(composing, from, e.edit.length > 0 ? Position(composing, e.edit.start + e.edit.length) - from : 0);
                break;
        }
    }

    private void MouseDown(SDLButton button, SKPoint position)
    {
        // Comes before the check for a held button, so it works during a press. It leaves _pressed
        // alone, and its release is therefore dropped.
        if (button == SDLButton.SDL_BUTTON_X1)
        {
            input.PressBack();
            return;
        }
        var which = button switch
        {
            SDLButton.SDL_BUTTON_LEFT => PointerButton.Left,
            SDLButton.SDL_BUTTON_RIGHT => PointerButton.Right,
            SDLButton.SDL_BUTTON_MIDDLE => PointerButton.Middle,
            _ => PointerButton.None,
        };
        // The first button that goes down owns the press.
        if (which == PointerButton.None || _pressed != 0) return;
        _pressed = button;
        input.PointerDown(0, position, which);
    }

    /// <summary>
    /// A finger gets the lowest free slot when it goes down. If A and B are pointers 1 and 2 and A
    /// lifts, the next finger becomes 1 while B stays 2.
    /// </summary>
    private void Finger(in SDL_TouchFingerEvent e)
    {
        var id = e.fingerID;
        int index = _fingers.FindIndex(finger => finger == id);
        if (index < 0)
        {
            // A finger whose start was not seen has no pointer to move or lift.
            if (e.type != SDL_EventType.SDL_EVENT_FINGER_DOWN) return;
            index = _fingers.IndexOf(null);
            if (index < 0)
            {
                index = _fingers.Count;
                _fingers.Add(id);
            }
            else _fingers[index] = id;
        }
        // SDL gives touches as fractions of the window: 0.5 in a window 800 wide is 400 before
        // toCanvas.
        var size = windowSize();
        var position = toCanvas(new SKPoint(e.x * size.Width, e.y * size.Height));
        switch (e.type)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: input.PointerDown(index + 1, position); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: input.PointerMove(index + 1, position); break;
            default:
                // Frees the slot; index still holds the number for the last call.
                _fingers[index] = null;
                if (e.type == SDL_EventType.SDL_EVENT_FINGER_UP) input.PointerUp(index + 1, position);
                else input.PointerCancel(index + 1);
                break;
        }
    }

    private void KeyDown(in SDL_KeyboardEvent e)
    {
        if (e.key == SDL_Keycode.SDLK_AC_BACK)
        {
            input.PressBack();
            return;
        }
        // Shortcuts hang on Command on macOS and on Control elsewhere; the mask covers the left
        // and the right key.
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        input.KeyDown(new KeyEvent(Keys.From(e.key), (e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, (e.mod & command) != 0, e.repeat));
    }

    private static string Text(byte* text) => Marshal.PtrToStringUTF8((nint)text) ?? "";

    /// <summary>The place in the text after a number of whole characters.</summary>
    private static int Position(string text, int characters)
    {
        // A negative count means the end of the text.
        if (characters < 0) return text.Length;
        // A surrogate pair is one character but two places, and a count that is too large stops at
        // the end.
        int at = 0;
        while (characters-- > 0 && at < text.Length) at += char.IsSurrogatePair(text, at) ? 2 : 1;
        return at;
    }
}
