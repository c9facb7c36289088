namespace Game.Ui;

/// <summary>The sounds of the interface. They are built in and need no bundle.</summary>
public static class AudioName
{
    public const string se_ok = "ok";
    public const string se_cancel = "cancel";
    public const string se_button = "button";
    public const string se_list_in = "open";
    public const string se_list_out = "close";
    public const string se_tab = "tab";
    public const string se_start = "start";

    public static readonly IReadOnlyList<string> ListResourceSE = [se_ok, se_cancel, se_button, se_list_in, se_list_out, se_tab, se_start];
}
