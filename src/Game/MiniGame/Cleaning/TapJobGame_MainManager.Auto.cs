using System.Numerics;
using Game.Framework.Util;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainManager
{
    private const int DrinkChance = 30;
    private const int InFrontOfFurniture = 130;

    private static readonly Vector2 SaboriScale = new(0.76f);

    /// <summary>Where she can slack in a room: reading, drinking tea, dancing. The last row is for all rooms that are not named.</summary>
    private static readonly (string Room, (string Pose, Vector2 Place)[] Poses)[] Slacking =
    [
        ("11", [("sabori_01", new(0f, 139f)), ("sabori_02", new(-462f, -62f)), ("sabori_03", new(290f, 52f))]),
        ("12", [("sabori_01", new(-837f, -193f)), ("sabori_03", new(0f, 175f))]),
        ("13", [("sabori_01", new(-28f, 79f)), ("sabori_02", new(-560f, -20f)), ("sabori_03", new(394f, 24f))]),
        ("14", [("sabori_01", new(0f, 139f)), ("sabori_02", new(-596f, -162f)), ("sabori_03", new(394f, 57f))]),
        ("15", [("sabori_03", new(-190f, 82f)), ("sabori_02", new(-590f, -78f))]),
        ("", [("sabori_01", new(0f, 139f)), ("sabori_02", new(-686.5f, -33f))]),
    ];

    private Node? Spine_characterNeko_Sabori;

    /// <summary>發條小滿 sweeps by itself, and she does something nicer.</summary>
    public bool isAutoMode
    {
        get;
        set
        {
            SpineCharacter_Manual.EnableTarget(!value);
            SpineCharacter_Auto.EnableTarget(value);
            field = value;
            Device.Current.KeepAwake(value);
            if (!value)
                return;
            isAutoModeClearTras = true;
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

    /// <summary>Puts her somewhere in the room where she does not work.</summary>
    public void SaboriAnimation_Create(string roomId)
    {
        string room = roomId.Replace("room_", "", StringComparison.Ordinal);
        (string Pose, Vector2 Place)[] poses = Array.Find(Slacking, row => row.Room == room).Poses ?? Slacking[^1].Poses;
        Spine_characterNeko_Sabori = Spine_characterNeko_Sabori.Exists() ? Spine_characterNeko_Sabori
            : SceneManager.SceneObject.CanvasBg.AddChildFromAssetbundle("mg_spine_neko", "MiniGame/mg_spine_neko/Template/Spine_characterNeko_Sabori");
        if (Spine_characterNeko_Sabori?.GetBelow<Puppet>() is not { } slacker)
            return;
        (string pose, Vector2 place) = poses[World.Current.Chance.Next(poses.Length)];
        Spine_characterNeko_Sabori.LocalPosition = place;
        Spine_characterNeko_Sabori.Scale = SaboriScale;
        slacker.Skin = SelectSkinID.Replace("skin_", "", StringComparison.Ordinal);
        bool sits = pose == "sabori_02";                // on what stands on the floor and hides those behind it
        (slacker.SortingLayer, slacker.Order) = sits ? (SortingLayer.CanvasMain, InFrontOfFurniture) : (SortingLayer.MainBack, 0);
        switch (pose)
        {
            case "sabori_01":
                PlayOneOf(slacker, "sabori_01_manga", "sabori_01_mogu");
                break;
            case "sabori_02":
                DrinkTea(slacker);
                break;
            default:
                PlayOneOf(slacker, "sabori_03_dance", "sabori_03_jab", "sabori_03_song");
                break;
        }
    }

    public void SaboriAnimation_Destroy()
    {
        UITools.Destroy(Spine_characterNeko_Sabori);
        Spine_characterNeko_Sabori = null;
    }

    private static void PlayOneOf(Puppet slacker, params string[] clips) =>
        slacker.Play(clips[World.Current.Chance.Next(clips.Length)], loops: true, mixSeconds: 0f);

    /// <summary>Mostly she only holds the cup.</summary>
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
