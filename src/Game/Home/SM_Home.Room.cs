using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Gallery;
using Game.Story;
using Game.Ui;

namespace Game.Home;

/// <summary>The room and its music.</summary>
public sealed partial class SM_Home
{
    /// <summary>A part of every room that is always visible.</summary>
    private const string Always = "bg";

    private const string Shuttle = "bg_shuttle";
    private static readonly Vector2 ShuttlePlace = new(1218f, -750f);

    /// <summary>The shade over the room, behind the buttons.</summary>
    public Group Dusk = null!;                          // set by the scene file

    /// <summary>Replaces the current room.</summary>
    /// <param name="option">Paths of the visible parts, separated by '@'; empty for all.</param>
    public Node LoadBackground(string tag, Node parent, string option)
    {
        parent.DestroyChildren();
        Dusk.Alpha = 1f;
        Node room = Template.Of("BackgroundRoot").Create(parent, node => node.Name = tag);
        room.Get<TmxRootController>()!.Init(new GameBackgroundData { BackgroundID = tag, AtStage = "another", isMovable = "no" });
        room.AddByName(tag);
        if (option != "")
            ShowOnly(room, option.Split('@'));
        if (PPManager.GetBool(PPKey.bool_TrueEnd))
            TurnTag(room);
        if (tag == Shuttle && AssetBundleLoader.Load<Template>("bg_spine", $"bg_spine/{Shuttle}/{Shuttle}")?.Create(room.Part("spine")) is { } moving)
        {
            moving.LocalPosition = ShuttlePlace;
            if (moving.GetBelow<WorldGraphic>() is { } picture)
                (picture.SortingLayer, picture.Order) = (SortingLayer.Background, 2);
        }
        room.Layer = Layer.Main;
        return room;
    }

    /// <summary>The bundles of the player's room and its music.</summary>
    internal static string[] ChosenBundles() => [ChosenRoom().SysName, $"bgm_{ChosenMusic().SysName}", "bg_spine"];

    /// <summary>Plays the player's choice of music.</summary>
    public void BGMSetting()
    {
        BGMData music = ChosenMusic();
        Node.Add<ButtonAssetBundle>().AddLoadingAssetBundle(() => AudioExtentions.Play($"bgm/{music.SysName}"), [$"bgm_{music.SysName}"]);
    }

    /// <summary>One tag in the lobby faces the wall until the player has finished the story.</summary>
    private static void TurnTag(Node room)
    {
        room.Find("tag_turned")?.Active = false;
        room.Find("tag_winter")?.Active = true;
    }

    private static void ShowOnly(Node room, string[] paths)
    {
        foreach (Node part in room.Children)
        {
            part.Active &= part.Name == Always;
            foreach (Node detail in part.Children)
                detail.Active = false;
        }
        foreach (string path in paths)
        {
            for (int end = path.IndexOf('/'); end >= 0; end = path.IndexOf('/', end + 1))
                room.FindChild(path[..end])?.Active = true;
            room.FindChild(path)?.Active = true;
        }
    }

    /// <summary>A new player starts with the first track, and can switch to the second.</summary>
    private static BGMData ChosenMusic()
    {
        int chosen = Array.IndexOf(Settings.GetBGMStatusArray(), HomeStatus_BGM.Set);
        if (chosen < 0)
        {
            Settings.UpdateStatusOfHomeBGM(0, HomeStatus_BGM.Set);
            Settings.UpdateStatusOfHomeBGM(1, HomeStatus_BGM.Unlock);
            Settings.SetStatusOfHomeBGM();
        }
        List<BGMData> all = Settings.GetList_BGMData();
        return all.Find(music => music.Index == chosen) ?? all[0];
    }

    private static StillData ChosenRoom()
    {
        int chosen = Array.IndexOf(Settings.GetBackgroundStatusArray(), HomeStatus_Background.Set);
        if (chosen < 0)
        {
            Settings.UpdateStatusOfHomeBackground(0, HomeStatus_Background.Set);
            Settings.SetStatusOfHomeBackground();
        }
        List<StillData> all = Settings.GetList_BackgroundData();
        return all.Find(room => room.Index == chosen) ?? all[0];
    }
}
