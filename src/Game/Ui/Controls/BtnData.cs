using Game.Framework;

namespace Game.Ui;

/// <summary>The settings of a <see cref="BtnMng"/>.</summary>
public static class BtnData
{
    public enum EnumBtnType
    {
        OnClick = 0,
        OnPress = 1,
    }

    /// <summary>Who receives the message.</summary>
    public enum EnumBtnTarget
    {
        SelectObject = 0,
        FindObject = 1,
        ThisObject = 2,
        Parrent = 3,
        Tag_AppManager = 4,
        Tag_SceneManager = 5,
        Tag_BgScript = 6,
    }

    /// <summary>The type of the value that is sent with the message.</summary>
    public enum EnumBtnDataType
    {
        None = 0,
        Int = 1,
        Float = 2,
        String = 3,
        Bool = 4,
        Object = 5,
        Array = 6,

        /// <summary>The value is the name of the button's own node.</summary>
        ObjectName = 7,
    }

    /// <summary>The tag of the target's node; empty for targets that are found in another way.</summary>
    public static string GetCustomWithTag(EnumBtnTarget target) => target switch
    {
        EnumBtnTarget.Tag_AppManager => "AppManager",
        EnumBtnTarget.Tag_SceneManager => GlobalData.Tag_SceneManager,
        EnumBtnTarget.Tag_BgScript => "BgScript",
        _ => "",
    };
}
