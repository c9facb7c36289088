using System.Numerics;
using Game.Framework.Util;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    private const int DrinkChance = 30;
    private const int InFrontOfFurniture = 130;

    private static readonly Vector2 IdlerScale = new(0.76f);

    private Node? _idler;

    /// <summary>True while 發條小滿 sweeps, and she does something else.</summary>
    public bool isAutoMode
    {
        get;
        set
        {
            SpineCharacter_Manual.EnableTarget(!value);
            SpineCharacter_Auto.EnableTarget(value);
            field = value;
            if (value)
                SpineCharacter_Auto.Spine_SetSkin("gold");
        }
    }

    public void AutoMode_ChangeEvent(bool mode, bool playSound)
    {
        if (mode != isAutoMode)
        {
            isAutoMode = mode;
            GC_Trash.ClearList_Trf_StackTrash();
            GC_CharacterMove.CreateMovePositionSetting(null);
            GC_CharacterMove.isUpdateMove = true;
        }
        if (playSound)
            PlayTapJobGameBGM(mode ? enumTapJobBGM.AutoMode : enumTapJobBGM.Main);
        if (mode)
            SaboriAnimation_Create(SelectRoomID);
        else
            SaboriAnimation_Destroy();
    }

    /// <summary>Puts her in a place of the room where she idles.</summary>
    public void SaboriAnimation_Create(string roomId)
    {
        _idler = _idler.Exists() ? _idler
            : SceneManager.SceneObject.CanvasBg.AddChildFromAssetbundle("mg_spine_neko", "MiniGame/mg_spine_neko/Template/Spine_characterNeko_Sabori");
        if (_idler?.GetBelow<Puppet>() is not { } slacker)
            return;
        (Idleness what, Vector2 place)[] idles = CabinRoom.Of(roomId).Idles;
        (Idleness what, Vector2 place) = idles[World.Current.Chance.Next(idles.Length)];
        _idler.LocalPosition = place;
        _idler.Scale = IdlerScale;
        slacker.Skin = SelectSkinID.Replace("skin_", "", StringComparison.Ordinal);
        bool sits = what == Idleness.DrinksTea;         // in front of the furniture that hides whoever walks behind it
        (slacker.SortingLayer, slacker.Order) = sits ? (SortingLayer.CanvasMain, InFrontOfFurniture) : (SortingLayer.MainBack, 0);
        switch (what)
        {
            case Idleness.Reads:
                PlayOneOf(slacker, "sabori_01_manga");
                break;
            case Idleness.ReadsOrEats:
                PlayOneOf(slacker, "sabori_01_manga", "sabori_01_mogu");
                break;
            case Idleness.DrinksTea:
                DrinkTea(slacker);
                break;
            case Idleness.Dances:
                PlayOneOf(slacker, "sabori_03_dance", "sabori_03_jab", "sabori_03_song");
                break;
        }
    }

    public void SaboriAnimation_Destroy()
    {
        UITools.Destroy(_idler);
        _idler = null;
    }

    private static void PlayOneOf(Puppet slacker, params string[] clips) =>
        slacker.Play(clips[World.Current.Chance.Next(clips.Length)], loops: true, mixSeconds: 0f);

    /// <summary>Mostly she just holds the cup.</summary>
    private static void DrinkTea(Puppet slacker)
    {
        PuppetEntry? held = slacker.Play("sabori_02_keep", loops: false);
        held?.Completed += _ =>
        {
            if (World.Current.Chance.Next(100) >= DrinkChance)
            {
                DrinkTea(slacker);
                return;
            }
            slacker.Play("sabori_02_drink", loops: false)?.Completed += _ => DrinkTea(slacker);
        };
    }
}
