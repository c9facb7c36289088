using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>A thing in a map that can be tapped: its areas, and everything that a tap on any of them does.</summary>
public sealed partial class TmxObjectGroupController : ExtendedBehaviour
{
    private const string CardMark = "gallerycard_";
    private const string DeleteMark = "@delete:";

    /// <summary>With this item the player is told that two items can be combined.</summary>
    private const string FirstToCombine = "iteminfo_hisyaku2";

    /// <summary>Called first for every tap.</summary>
    public Action<TmxLayer>? OnTmxObjectGroupClicked;

    private TmxButtonAnimation _animation;
    private Node? _puzzleRefImage;
    private Node? _passwordBlinkRefImage;

    public TmxUtility _TmxUtility => Get<TmxUtility>()!;

    public TmxLayer _ITmxLayer => _TmxUtility.ITmxLayer;

    /// <summary>The picture, the group of pictures or the person that can be tapped.</summary>
    public Node? Seen => _passwordBlinkRefImage ?? _puzzleRefImage;

    /// <summary>Its first area that can be tapped, in units of the view; null if there is none.</summary>
    public Rect? Area { get; private set; }

    private TmxRootController Root => _TmxUtility.rootObject.Get<TmxRootController>()!;

    private PropertyDict Properties => _ITmxLayer.Properties;

    private bool IsPerson => Properties.ContainsKey("tap_chara") || Properties.ContainsKey("tap_talkmenu_chara");

    /// <summary>Only for use in the story. Elsewhere places can be looked at, but not tapped.</summary>
    private SM_StoryGame Scene => _TmxUtility._SceneManager!;

    /// <param name="group">The index of this layer among those that can be tapped.</param>
    public void Init(int group)
    {
        if (_TmxUtility.tmxType == TmxRootType.Map || _TmxUtility._SceneManager is null)
            return;
        ReadLooks();
        InitPuzzle();
        Func<Vector2, bool>? shape = _ITmxLayer.Objects.Count == 0 || IsPerson ? ShapeOfSeen() : null;
        foreach (TmxObject place in _ITmxLayer.Objects.Count > 0 ? _ITmxLayer.Objects : WhereItIsSeen())
        {
            var area = new Node("col") { Parent = Node };
            TiledButton button = area.Add<TiledButton>();
            button._Type = _animation;
            button._RefObject = Seen;
            button.OnTmxObjectClick = OnTmxObjectClick;
            button.SetupTiledButton(place, _TmxUtility, group, shape);
            Vector2 corner = place.Corner * new Vector2(1f, -1f);
            Area ??= new Rect(corner - new Vector2(0f, place.Size.Y), corner + new Vector2(place.Size.X, 0f));
        }
    }

    /// <summary>The order matters: flags are set before talks begin, and items are given before the actions that wait for them.</summary>
    public void OnTmxObjectClick()
    {
        OnTmxObjectGroupClicked?.Invoke(_ITmxLayer);
        PlayTapSound();
        TapAnother();
        if (!UseItem())
            return;
        foreach (string flag in Lines("tap_set"))
            Scene.SaveController.SetFlag(flag);
        if (Properties.TryGetValue("tap_deleteitem", out string? taken))
        {
            Scene.ItemsController.RemoveItemInfo(taken);
            NotificationCenter.Instance?.PostNotification("refresh_itemview");
        }
        List<TmxActionData>? actions = Properties.ACTIONS;
        if (!GiveItem(ref actions) && Properties.List_TapTalk is { } talks)
            Scene.MainController.ShowTalk(talks);
        if (actions is not null)
            _TmxUtility.DoAction(actions, Properties.ACTIONS_AFTERCLOSE);
        if (Properties.TryGetValue("tap_zoom", out string? zoom))
            Scene.BackgroundController.Load_ZoomBackground(zoom);
        if (Properties.TryGetValue("tap_talkmenu", out string? person))
            Scene.MainController.ShowTalkMenu(GameTalkMenuData.Read(person, Properties.GetValueOrDefault("tap_talkmenu_teiji")));
        TapPuzzle();
    }

    /// <summary>Plays a sound. "no" is silent, and an empty name is the sound of a button.</summary>
    public void _PlaySE(string sound)
    {
        if (sound is "" or "button")
            PlaySound("button");
        else if (sound != "no")
            Scene.SoundController.Play_SE(sound);
    }

    /// <summary>
    /// Returns a test for points on the visible picture: on the lamp, but not on its light. For a person this replaces the area that the map gives.
    /// </summary>
    private Func<Vector2, bool>? ShapeOfSeen()
    {
        WorldGraphic[] parts = [.. Seen?.GetAllBelow<WorldGraphic>(includeHidden: true).Where(part => part is IHitTestable { HasHitMask: true }) ?? []];
        Sight sight = Root.Sight;
        return parts.Length == 0 ? null : point => sight.Meets(parts, point);
    }

    /// <summary>The area of a thing for which the map gives none: around its picture, or around all pictures of its group.</summary>
    private IEnumerable<TmxObject> WhereItIsSeen()
    {
        if (!Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back))
            yield break;
        Rect? all = null;
        foreach (WorldSprite picture in _puzzleRefImage?.GetAllBelow<WorldSprite>(includeHidden: true) ?? [])
        {
            if (picture.Sprite is null)
                continue;
            Rect seen = picture.Sprite.PixelsIn(picture.Box).Transform(picture.Node.ToWorld * back);
            all = all is { } area ? new Rect(Vector2.Min(area.Min, seen.Min), Vector2.Max(area.Max, seen.Max)) : seen;
        }
        if (all is { } place)
            yield return new TmxObject(place.Min with { Y = place.Max.Y } * new Vector2(1f, -1f), place.Size);
    }

    /// <summary>A thing with a picture shrinks while it is pressed, unless the map sets another reaction.</summary>
    private void ReadLooks()
    {
        Node root = _TmxUtility.rootObject;
        if (Properties.TryGetValue("p_image", out string? image) && !image.Contains(','))
            _puzzleRefImage = root.FindChild(image);
        else if (Properties.TryGetValue("tap_talkmenu_chara", out string? person) || Properties.TryGetValue("tap_chara", out person))
            _puzzleRefImage = root.FindChild(person);
        _animation = Properties.GetValue("p_anim", _puzzleRefImage is null ? "" : "scale") switch
        {
            "scale" => TmxButtonAnimation.Scale,
            "blink" => TmxButtonAnimation.Blink,
            "show" => TmxButtonAnimation.Show,
            "password" => TmxButtonAnimation.Password,
            "rotate" => TmxButtonAnimation.Rotate,
            _ => TmxButtonAnimation.None,
        };
        if (!Properties.TryGetValue("p_blink", out string? blink) || root.FindChild(blink) is not { } light)
            return;
        _passwordBlinkRefImage = light;
        light.Active = false;
        _animation = TmxButtonAnimation.Blink;
    }

    /// <summary>Plays the sound of a tap. If it opens a popup or gives an item, that has its own sound.</summary>
    private void PlayTapSound()
    {
        if (new[] { "tap_talkmenu", "tap_getitem", "p_list_item", "tap_useitem" }.Any(Properties.ContainsKey))
            return;
        if (Properties.ContainsKey("tap_zoom"))
            AudioExtentions.Play("open");
        else
            _PlaySE(Properties.SoundEffect);
    }

    /// <summary>Taps another thing first. "iteminfo_key@door_locked" does so while the key is in the player's hand, "default@…" whatever he holds.</summary>
    private void TapAnother()
    {
        string held = Scene.ItemsController.SelectingItem?.ItemID ?? "";
        string line = Lines("tap_useitem_overlay").FirstOrDefault(line => line.Split('@')[0] is var item && (item == "default" || item == held)) ?? "";
        if (line.Split('@') is [_, { Length: > 0 } path, ..])
            _TmxUtility.rootObject.FindChild<TmxObjectGroupController>(path)?.OnTmxObjectClick();
    }

    /// <summary>Returns false if the tap needs an item that the player does not hold. Then it only starts the talk for that.</summary>
    private bool UseItem()
    {
        if (!Properties.TryGetValue("tap_useitem", out string? wanted))
            return true;
        string[] parts = wanted.Split(DeleteMark);
        if (Scene.ItemsController.SelectingItem?.ItemID == parts[0])
        {
            if (parts.Length == 1 || parts[1].ToBool())
                Scene.ItemsController.RemoveItemInfo(parts[0]);
            return true;
        }
        if (Properties.List_TapTalk_NG is { } refusal)
        {
            _PlaySE(Properties.GetValue("se_ng"));
            Scene.MainController.ShowTalk(refusal);
        }
        return false;
    }

    /// <summary>
    /// Gives the item of a tap. Returns true if the tap's talk is dealt with as well: it follows the item, or it gives the item itself, and then the tap's
    /// actions wait for that.
    /// </summary>
    private bool GiveItem(ref List<TmxActionData>? actions)
    {
        string gift = Properties.GetValue("tap_getitem");
        GameItemsController items = Scene.ItemsController;
        if (gift.StartsWith(CardMark, StringComparison.Ordinal))
            items.AddGalleryCard(gift);
        if (!gift.StartsWith(GameItemsController.Mark, StringComparison.Ordinal))
            return false;
        if (Properties.List_TapTalk is not { } talks)
        {
            items.AddItemInfo(gift, isShowPopup: true, () =>
            {
                if (gift == FirstToCombine)
                    NotificationCenter.Instance?.PostNotification("showtutorial02", gift);
            });
            return false;
        }
        string first = talks.Find(talk => !talk.StartsWith("wait", StringComparison.Ordinal)) ?? "";
        if (actions is not null && Scene.MainController.NextTagOfTag(first) == enumTextNextType.GetItem)
        {
            actions = [new TmxActionData { Type = TmxActionType.WaitUntil, Parameter = $"ig-{gift}" }, .. actions];
            _PlaySE("");
            Scene.MainController.ShowTalk(talks);
        }
        else
        {
            GameMainController story = Scene.MainController;        // this thing may be gone by then
            items.AddItemInfo(gift, isShowPopup: true, () => story.ShowTalk(talks));
        }
        return true;
    }

    private IEnumerable<string> Lines(string property) => Properties.GetValue(property).SplitByNewLine(StringSplitOptions.RemoveEmptyEntries);
}
