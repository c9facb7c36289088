using System.Collections;
using Game.Ui;

namespace Game.MiniGame;

public sealed partial class TapJobGame_Trash
{
    private const float CutSeconds = 0.2f;

    /// <summary>True while the floor is replaced by this scene's, which is not saved, so that a player who leaves finds the old floor.</summary>
    private bool _isSetAside;

    /// <summary>Empties the floor without saving that.</summary>
    public void SPBell_Init()
    {
        GC_TapJobMainMng.PlayTapJobGameBGM(enumTapJobBGM.HelpBell);
        SetTrashCreateUpdate(false);
        _isSetAside = true;
        ClearList_Trf_StackTrash();
        _floor.Clear();
        ClearFloor();
    }

    /// <summary>Shows twenty pieces of one kind, which are cut off the floor one after another.</summary>
    public void SPBell_Start(int kind) => Run(CutAll(kind));

    private IEnumerator CutAll(int kind)
    {
        using (Taps.Block(this))
        {
            Fill(kind);
            AudioExtentions.Play("ui/bell");
            Routine light = GC_TapJobMainMng.ShowBellEffect(this);
            yield return Waits.Seconds(0.5f);
            foreach (Node piece in ParentPanel.Children)
                yield return Cut(piece);
            _isSetAside = false;
            yield return Waits.Seconds(0.3f);
            light.Stop();
            yield return Waits.Seconds(0.3f);
        }
        GC_TapJobMainMng.PlayTapJobGameBGM(GC_TapJobMainMng.isAutoMode ? enumTapJobBGM.AutoMode : enumTapJobBGM.Main);
        RandomTrash(isPoyonef: true);
        yield return Waits.Seconds(0.7f);
        GC_TapJobMainMng.RefreshHeader();
        yield return Waits.Seconds(0.2f);
        AudioExtentions.Play("ui/item");
        GC_TapJobMainMng.BellFinish();
    }

    private IEnumerator Cut(Node piece)
    {
        (int exp, int coins) = SaveState(piece.Name, isSyncSave: false);
        FlyRewards(piece.WorldPosition, exp, coins);
        ShowPuff(piece.LocalPosition);
        piece.MoveYTo(piece.AnchoredPosition.Y + 10f, CutSeconds);
        piece.ScaleTo(1.2f, CutSeconds);
        yield return Waits.Seconds(CutSeconds);
        piece.Destroy();
        PlaySE_ev_smokepuff();
        Device.Current.Vibrate(Haptic.Success);
    }
}
