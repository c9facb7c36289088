using System.Globalization;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Developers' tools for the cabin, each with a button on their workbench.</summary>
public sealed partial class TapJobGame_MainManager
{
    /// <summary>Shows which dirt appears, how often and how soon, on the debug menu if it is there.</summary>
    public void DebugVireStates()
    {
        if (TapGameUIObj.Find("MainUI/DebugMenu/States/TextLog") is not { } board)
            return;
        (string Kind, int Rate, int Number)[] kinds =
            [("N ", TrashRarityRateN, TrashKind.Paper), ("R ", TrashRarityRateR, TrashKind.Letter), ("SR", TrashRarityRateSR, TrashKind.Gold)];
        IEnumerable<string> lines = kinds.Select(kind =>
        {
            (_, int least, int most) = TrashKind.Worth(kind.Number);
            return string.Create(CultureInfo.InvariantCulture, $"{kind.Kind} {100f * kind.Rate / RarityRateSum}% [{least}～{most}コイン]");
        });
        board.SetText(string.Create(CultureInfo.InvariantCulture, $"{string.Join('\n', lines)}\n次ゴミまでの生成時間:{GetTrashCreateTimer()}"));
    }

    /// <summary>Restarts the first lesson, with its own dirt. As always, it resets the player's rank.</summary>
    public void Btn_TutorialStart_Click()
    {
        GC_AutoModeEnergy.Btn_AutoMode_Click(false);
        GC_Trash.SetTrashCreateUpdate(false);
        GC_Trash.AllTrashDelete();
        GC_Trash.TutorialTrash();
        GC_Tutorial = Get<Tutorial_TapGame>();
        GC_Tutorial?.TutorialStart();
        initSaveData();
    }
}
