using System.Globalization;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>A thing to tap that is part of a puzzle.</summary>
public sealed partial class TmxObjectGroupController
{
    private const int CheckInput = -100;
    private const int ResetInput = -101;

    private readonly Dictionary<string, string> _puzzleDictionaryItem = new(StringComparer.Ordinal);
    private Node? _puzzleRoot;
    private TmxPuzzleType _puzzleType;
    private int _puzzleAnswerIndex;
    private string _puzzleHoldingItem = "";

    /// <summary>True for a dial that is not right yet, for the next thing to tap in a row, and for a thing that needs what is in the player's hand.</summary>
    public bool IsUnfinished => _puzzleType switch
    {
        TmxPuzzleType.Password => !_puzzleRoot!.Get<PasswordPuzzleController>()!.IsRight(_puzzleAnswerIndex),
        TmxPuzzleType.TapTap => _puzzleRoot!.Get<TaptapPuzzleController>()!.IsNext(_puzzleAnswerIndex),
        _ => Scene.ItemsController.SelectingItem is { } held && Properties.Values.Any(value => value.Contains(held.ItemID, StringComparison.Ordinal)),
    };

    /// <summary>The flags that it sets: a filled slot sets one with the name of its picture's layer, so that other layers can react to it.</summary>
    public static IEnumerable<string> FlagsOf(TmxLayer thing) =>
        thing.Properties.ContainsKey("p_list_item") ? [thing.Properties.GetValue("p_image").Split('/')[^1]] : [];

    private TmxImageLayerController? Picture => _puzzleRefImage?.Get<TmxImageLayerController>();

    private string FlagOf(string kind) => $"{Root.BackgroundData.BackgroundID}_{kind}_puzzle_{_puzzleRefImage?.Name}";

    /// <summary>Restores the puzzle as the player has left it.</summary>
    private void InitPuzzle()
    {
        _puzzleRoot = Properties.TryGetValue("p_root", out string? path) ? _TmxUtility.rootObject.FindChild(path) : null;
        _puzzleType = _puzzleRoot?.Get<TmxGroupController>()?.PuzzleType ?? TmxPuzzleType.None;
        _puzzleAnswerIndex = Properties.GetValue("p_index") switch
        {
            "teiji" => CheckInput,
            "reset" => ResetInput,
            var number => (int.TryParse(number, CultureInfo.InvariantCulture, out int position) ? position : 0) - 1,
        };
        Node[] images = [.. Properties.GetValue("p_image").Split(',').Select(name => name == "" ? null : _TmxUtility.rootObject.FindChild(name)).OfType<Node>()];
        switch (_puzzleType)
        {
            case TmxPuzzleType.TapTap when _animation == TmxButtonAnimation.Blink:
                _puzzleRefImage?.Active = false;
                break;
            case TmxPuzzleType.TapTap when _animation is TmxButtonAnimation.Show or TmxButtonAnimation.Rotate:
                _puzzleRoot!.Get<TaptapPuzzleController>()!.SetImageRef(images, _puzzleAnswerIndex, _animation);
                break;
            case TmxPuzzleType.Password:
                InitDial();
                break;
            case TmxPuzzleType.Item:
                InitSlot();
                break;
            case TmxPuzzleType.Select:
                if (_puzzleAnswerIndex != CheckInput)
                    _puzzleRoot!.Get<SelectPuzzleController>()!.SetImageRef(images, _puzzleAnswerIndex);
                _puzzleRefImage?.Active = _puzzleAnswerIndex == CheckInput;
                break;
        }
    }

    private void InitDial()
    {
        string value = Scene.SaveController.GetFlag(FlagOf("password"));
        if (value == "" && Properties.TryGetValue("p_default_answer", out string? first))
            Picture?.ChangeToImage(value = first);
        _puzzleRoot!.Get<PasswordPuzzleController>()!.InitAnswer(_puzzleAnswerIndex, value == "" ? Picture?.CurrentImageName ?? "" : value);
    }

    private void InitSlot()
    {
        foreach ((string item, string image) in Properties.GetValue("p_list_item").Split(',').Zip(Properties.GetValue("p_list_item_image").Split(',')))
            _puzzleDictionaryItem[item] = image;
        _puzzleHoldingItem = Scene.SaveController.GetFlag(FlagOf("item"));
        Picture?.SetImage(_puzzleDictionaryItem.GetValueOrDefault(_puzzleHoldingItem, ""));
        _puzzleRoot!.Get<ItemPuzzleController>()!.InitAnswer(_puzzleAnswerIndex, _puzzleHoldingItem);
    }

    private void TapPuzzle()
    {
        switch (_puzzleType)
        {
            case TmxPuzzleType.TapTap when _puzzleAnswerIndex == ResetInput:
                _puzzleRoot!.Get<TaptapPuzzleController>()!.Reset();
                break;
            case TmxPuzzleType.TapTap:
                _puzzleRoot!.Get<TaptapPuzzleController>()!.AddAnswer(_puzzleAnswerIndex);
                break;
            case TmxPuzzleType.Select when _puzzleAnswerIndex == CheckInput:
                _puzzleRoot!.Get<SelectPuzzleController>()!.CheckAnswer();
                break;
            case TmxPuzzleType.Select:
                _puzzleRoot!.Get<SelectPuzzleController>()!.AddAnswer(_puzzleAnswerIndex);
                break;
            case TmxPuzzleType.Password when Picture is { } dial:
                string value = dial.NextImageForPasswordPuzzle();
                if (Properties.TryGetValue("p_list_se", out string? sounds) && sounds.Split(',').ElementAtOrDefault(dial.CurrentImageIndex) is { } sound)
                    Scene.SoundController.Play_SE(sound);
                Scene.SaveController.SetFlag(FlagOf("password"), value);
                _puzzleRoot!.Get<PasswordPuzzleController>()!.AddAnswer(_puzzleAnswerIndex, value);
                break;
            case TmxPuzzleType.Item:
                TapSlot();
                break;
        }
    }

    private void TapSlot()
    {
        ItemPuzzleController puzzle = _puzzleRoot!.Get<ItemPuzzleController>()!;
        string held = Scene.ItemsController.SelectingItem?.ItemID ?? "";
        if (_puzzleHoldingItem != "")
        {
            Scene.ItemsController.AddItemInfo(_puzzleHoldingItem, isShowPopup: true);
            FillSlot("");
            puzzle.RemoveAnswer(_puzzleAnswerIndex);
        }
        else if (_puzzleDictionaryItem.ContainsKey(held))
        {
            Sound("se_ok");
            FillSlot(held);
            Scene.ItemsController.RemoveItemInfo(held);
            puzzle.AddAnswer(_puzzleAnswerIndex, held);
        }
        else
        {
            if (Properties.List_TapTalk_NG is { } refusal)
                Scene.MainController.ShowTalk(refusal);
            Sound("se_ng");
        }
    }

    private void FillSlot(string item)
    {
        _puzzleHoldingItem = item;
        Scene.SaveController.SetFlag(FlagOf("item"), item);
        foreach (string flag in FlagsOf(_ITmxLayer))
            Scene.SaveController.SetFlag(flag, item == "" ? "false" : StoryFlag.Yes);
        Picture?.SetImage(_puzzleDictionaryItem.GetValueOrDefault(item, ""));
    }

    private void Sound(string property)
    {
        if (Properties.TryGetValue(property, out string? sound))
            Scene.SoundController.Play_SE(sound);
    }
}
