using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    private const int Scissors = 5;

    /// <summary>True from the first stroke until the helper has gone.</summary>
    public bool isPlayBellAnimation { get; set; }

    /// <summary>Rings for help. The experience is given immediately; the work that follows is only an animation.</summary>
    /// <param name="helpChara">Who comes; -1 for a random helper.</param>
    public bool Create_HelpBell(bool isGold, int addExp, int helpChara)
    {
        LockButtons(true);
        isPlayBellAnimation = true;
        GC_Trash.ClearList_Trf_StackTrash();
        GC_CharacterMove.CreateMovePositionSetting(null);
        GC_CharacterMove.isUpdateMove = true;
        AddUserExpAndCoint(addExp, 0, sync: true);
        PlayTapJobGameBGM(enumTapJobBGM.HelpBell);
        int helper = helpChara >= 0 ? helpChara : DrawHelper(isGold);
        Bell_Cutin? cutin = TapGameUIObj.AddChildFromAssetbundle("mg_assets", "MiniGame/mg_assets/TemplateBell/Bell_Cutin")?.Get<Bell_Cutin>();
        if (cutin is null)
        {
            HelpCharacterAnimation(helper, isGold);
            return true;
        }
        IDisposable taps = Taps.Block(cutin);
        cutin.PlayAnimation(helper, isGold, () =>
        {
            taps.Dispose();
            HelpCharacterAnimation(helper, isGold);
        });
        return true;
    }

    /// <summary>立秋 looks at the empty floor and then cuts all dirt out of the picture; the others walk through the room and clean.</summary>
    public void HelpCharacterAnimation(int charaNo, bool isGold)
    {
        if (charaNo == Scissors)
        {
            GC_Trash.SPBell_Init();
            Action cut = () => GC_Trash.SPBell_Start(isGold ? TrashKind.Gold : TrashKind.Letter);
            if (TapGameUIObj.AddChildFromAssetbundle("mg_assets", "MiniGame/mg_assets/TemplateBell/Bell_Cutin_Sp")?.Get<Bell_Cutin_Sp>() is { } strip)
                strip.PlayAnimation(cut);
            else
                Wait(0.1f, cut);
            return;
        }
        TapGameMainObj.Part<TapJobGame_CharacterHelpMove>("MoveArea").PlayHelpAnimation(Bell_Cutin.GetCharaName(charaNo), () =>
        {
            RefreshHeader();
            AudioExtentions.Play("ui/item");
            PlayTapJobGameBGM(isAutoMode ? enumTapJobBGM.AutoMode : enumTapJobBGM.Main);
            GC_CharacterMove.CreateMovePositionSetting(null);
            Wait(0.5f, BellFinish);
        });
    }

    /// <summary>Turns all dust into light until the returned routine is stopped.</summary>
    public Routine ShowBellEffect(Component owner)
    {
        Node light = Template.Of("Bell_Effect").Create(SceneManager.SceneObject.Panel_UIEffect);
        light.Stretch();
        return owner.EndWith(() =>
        {
            if (light.Exists())
                light.FadeTo(0f, 1f).OnDone(light.Destroy);
        });
    }

    /// <summary>Continues the game after a bell.</summary>
    public void BellFinish()
    {
        isPlayBellAnimation = false;
        LockButtons(false);
        if (!RankUpCheck())
            GC_CharacterMove.isUpdateMove = true;
    }

    /// <summary>The rare helper comes once in 33 gold bells, and once in 100 silver ones.</summary>
    private static int DrawHelper(bool isGold)
    {
        Random chance = World.Current.Chance;
        return chance.Next(100) < (isGold ? 3 : 1) ? Scissors : 1 + chance.Next(Scissors - 1);
    }
}
