// These members work, but the game itself does not call them.

namespace Game.Framework;

public static partial class GlobalText
{
    public const string stNotOpenTextB = "？？？？？";

    public static string Text_btn_ok => Get_Common("btn_ok");

    public static string Text_btn_yes => Get_Common("btn_yes");

    public static string Text_btn_no => Get_Common("btn_no");

    public static string Text_btn_shop => Get_Common("btn_shop");

    public static string Text_DBError_Title => Get_Common("ErrTitle");
}
