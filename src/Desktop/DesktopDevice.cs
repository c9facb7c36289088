using System.Diagnostics;
using Raylib_cs;

namespace Desktop;

/// <summary>What a desktop can do for the game.</summary>
internal sealed class DesktopDevice : Device
{
    public override bool IsFullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (IsFullScreen != value)
                Raylib.ToggleBorderlessWindowed();
        }
    }

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>The system chooses the program; the address is one argument and meets no command line.</summary>
    protected override void Open(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception exception) when (exception is System.ComponentModel.Win32Exception or FileNotFoundException)
        {
            Log.Note($"Nothing on this machine opens {address}: {exception.Message}");
        }
    }
}
