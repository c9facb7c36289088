using Game.App;

namespace Game.MiniGame;

/// <summary>The bell is rung, a door opens, and help stands in it.</summary>
public sealed class Bell_Cutin : ExtendedBehaviour<SceneBaseManager>
{
    private static readonly string[] Names = ["atori", "manager", "menou", "ruri", "osoto"];

    /// <summary>Who comes, by his number from 1 on.</summary>
    public static string GetCharaName(int helpCharaNo) => helpCharaNo >= 1 && helpCharaNo <= Names.Length ? Names[helpCharaNo - 1] : "";

    public void PlayAnimation(int helpCharaNo, bool isGold, Action endAction) => endAction();
}
