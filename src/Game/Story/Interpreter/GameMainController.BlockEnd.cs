using Game.Framework;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string EndAction = "endtalk";
    private const string PlaceAtEnd = "bg#";

    /// <summary>Actions that run at the end of a block, by the start of their text. The first match is used.</summary>
    private static readonly (string Beginning, Action<GameMainController, string> Act)[] EndActions =
    [
        (ShowOption, (story, option) => story.SceneManager.BackgroundController.BackgroundOption(option)),
        (HideOption, (story, option) => story.SceneManager.BackgroundController.BackgroundOption($"off-{option}")),
        ("call-", (story, value) => story.SendToPlace(value)),
        ("send-", (_, value) => Post(value.Split('-'))),
        ("tap_set#", (story, value) => story.SetFlagFrom(value)),
        ("se-", (story, value) => story.PlayLater(value)),
        ("close_all", (story, _) => story.CloseMenus()),
        ("automode_off", (story, _) => story.StopAutoMode()),
        ("uimode-", (story, value) => story.ChangeUIModeTo(value.Split('-')[0])),
        ("showtutorial#", (story, name) => story.Get<Game_Tutorial>()?.ShowTutorial(name)),
        ("spine#", (story, name) => story.ShowCutScene(name)),
        (PlaceAtEnd, (story, name) => story.LoadBackground(name, "")),
    ];

    /// <summary>Those that only count at the end of the stage.</summary>
    private static readonly string[] AtStageEnd = ["still-", "spine-", "dontdestroychara"];

    /// <summary>Called once with the tag of the block that has ended. If another block follows at once, it is only called after that one.</summary>
    private Action<string>? _onEndTalk;

    /// <summary>Ends the block. Its last row says what follows. If that is another block, people and pictures are only cleared up after that one.</summary>
    public void EndTalk()
    {
        _isSpeaking = false;
        var end = new BlockEnd(GetCurrentRowData, _rows[0]);
        SceneManager.SoundController.chkAfterBGM(end.Row.Index_BGM);
        AudioManager.AudioManagerInstance?.StopVoice(0f);
        if (Follow(end))
            ClearUp(end);
    }

    /// <summary>Starts what follows. Returns whether the block has to be cleared up now.</summary>
    private bool Follow(BlockEnd end)
    {
        GameCSVData row = end.Row;
        switch (row.NextTagType)
        {
            case enumTextNextType.None:
                return FollowNothing(end);
            case enumTextNextType.NextTag:
                if (CheckAutoTalk(AutoTalkCheckType.Talk, () => ActAtEnd(row)))
                    return false;
                ActAtEnd(row);
                if (row.Index_displayEffect == "zinmon2")
                    OpenInterrogation();
                else if (row.Index_displayEffect == "tansaku2")
                    EndInterrogation();
                StartTalkWithTag(row.Index_NextTag);
                return false;
            case enumTextNextType.Question:
                if (!HasChoice(row))
                {
                    Fault("The question has no available answer.");
                    return FollowNothing(end);
                }
                _TalkUI.bStartTalk = true;
                ShowQuestionMenu(row);
                end.RemovesPeople = false;
                end.ClearsStill = row.Index_Illust == "";
                return true;
            case enumTextNextType.StageEnd:
                ActAtEnd(row);
                EndStage(row);
                return false;
            case enumTextNextType.GameOver or enumTextNextType.SpecialStory:
                ActAtEnd(row);
                EndGame(EndGameType.Normal);
                return false;
            case enumTextNextType.MiniGame:
                ActAtEnd(row);
                EndGame(EndGameType.MiniGame);
                return false;
            case enumTextNextType.GetItem:
                GiveItem(end);
                return false;
            case enumTextNextType.GetGalleryCard:
                GiveCard(row.Index_NextTag);
                ReturnToSearch();
                return true;
            case enumTextNextType.SpineAnimation:
                _TalkUI.Node.Active = false;
                ChangeUIMode(GameUIMode.FullScreenUI);
                if (!SceneManager.StillController.InitSpine(row.Index_NextTag.TrimStart("spine#")).Exists())
                    ReturnToSearch();
                return true;
            case enumTextNextType.ActiceSoubi:
                ReturnToBag();
                return true;
            case enumTextNextType.JinmonTeiji:
                AskForEvidence(end);
                return true;
            default:
                return true;
        }
    }

    /// <summary>Called if nothing follows: the player can look around again, or returns to the menu from which the block was started.</summary>
    private bool FollowNothing(BlockEnd end)
    {
        GameCSVData row = end.Row;
        if (CheckAutoTalk(AutoTalkCheckType.Talk, () => ActAtEnd(row)))
            return false;
        switch (row.Index_displayEffect)
        {
            case Search:
                EndInterrogation();
                end.RemovesPeople = false;
                LeaveTalkMenu();
                SceneManager.EffectController.setDispEffect(Search, () =>
                {
                    SceneManager.CharacterStandingController.destroyAllChara();
                    SceneManager.BackgroundController.ActiveBackgroundCharacter(true);
                });
                CurrentGameMode = GameMode.SearchMode;
                break;
            case "tansaku2":
                EndInterrogation();
                ReturnToSearch();
                break;
            case Interrogation:
                bZinmonPart = true;
                end.RemovesPeople = false;
                SceneManager.EffectController.setDispEffect(Interrogation, () => Run(BeginInterrogation(row.Index_NextTag)));
                break;
            default:
                if (!_cutScene.Exists())
                    ChangeUIMode(GameUIMode.SearchUI);
                ReturnToMenu(row);
                break;
        }
        return true;
    }

    private void ReturnToMenu(GameCSVData row)
    {
        bool closesMenus = row.Dict_Actions.Exists(action => action.Key == EndAction && action.Value.StartsWith("close_all", StringComparison.Ordinal));
        if (_talkMenuMode == TalkMenuMode.None || closesMenus)
        {
            CurrentGameMode = GameMode.SearchMode;
            SceneManager.BackgroundController.ActiveBackgroundCharacter(true);
        }
        else if (_talkMenuMode == TalkMenuMode.MenuClick)
        {
            ShowTalkMenu(_talkMenu!);
        }
        else
        {
            PlaySound("open");
            SceneManager.SearchUIController_.ActiveInfoMenu();
        }
    }

    /// <summary>Lets the player look around, without returning to a menu of topics.</summary>
    private void ReturnToSearch()
    {
        LeaveTalkMenu();
        CurrentGameMode = GameMode.SearchMode;
        ChangeUIMode(GameUIMode.SearchUI);
        SceneManager.BackgroundController.ActiveBackgroundCharacter(true);
    }

    /// <summary>Ends a talk about items that were combined in the bag, and opens the bag again.</summary>
    private void ReturnToBag()
    {
        ReturnToSearch();
        SceneManager.InGamePopupController.Active(InGamePopupType.ItemsMenu, true);
    }

    /// <summary>
    /// Gives an item. The next block starts when the player has seen it and this block is cleared up. An item that he already has is not shown.
    /// </summary>
    private void GiveItem(BlockEnd end)
    {
        GameItemsController items = SceneManager.ItemsController;
        string tag = end.Row.Index_NextTag;
        string item = tag[Math.Min("ig-".Length, tag.Length)..];
        string talk = $"s-{item}";
        _TalkUI.Node.Active = false;
        SceneManager.SaveController.SetFlag(tag, StoryFlag.Yes);
        bool isSeen = false, isCleared = false;
        items.AddItemInfo(item, true, () =>
        {
            isSeen = true;
            if (isCleared)
                FollowItem(talk);
        });
        end.RemovesPeople = !items.bAlreadyGet || !_blocks.ContainsKey(talk);       // otherwise they continue speaking immediately
        items.bAlreadyGet = false;
        ClearUp(end);
        isCleared = true;
        if (isSeen)
            FollowItem(talk);
    }

    private void FollowItem(string talk)
    {
        bool isMenuOpen = SceneManager.InGamePopupController.Get(InGamePopupType.ItemsMenu).Exists();
        if (_blocks.ContainsKey(talk))
        {
            if (isMenuOpen && NextTagOfTag(talk) == enumTextNextType.None)
                SetNextTagOfTag(talk, enumTextNextType.ActiceSoubi);        // it was combined in the bag, so the player returns there afterwards
            else
                SceneManager.InGamePopupController.Destroy(InGamePopupType.ItemsMenu);      // the story continues; a popup that is only hidden could not be opened again
            StartTalkWithTag(talk);
        }
        else if (isMenuOpen)
        {
            ReturnToBag();
        }
        else if (!CheckAutoTalk(AutoTalkCheckType.Talk))
        {
            ReturnToSearch();
        }
    }

    /// <summary>Gives a card, "gc-card_12", but only once, even if the stage is played again.</summary>
    private void GiveCard(string tag)
    {
        if (tag.Split('_') is not [_, var number, ..])
        {
            Fault($"The card \"{tag}\" has no number.");
            return;
        }
        GameAutoSaveController flags = SceneManager.SaveController;
        string cardFlag = $"save_gc_{number}";
        if (flags.GetBoolFlag(cardFlag))
            return;
        flags.SetFlag(tag, StoryFlag.Yes);
        flags.SetFlag(cardFlag, StoryFlag.Yes);
        SceneManager.ItemsController.AddGalleryCard(tag["gc-".Length..]);
    }

    private void ClearUp(BlockEnd end)
    {
        if (end.ClearsStill)
            SceneManager.StillController.FadeAway();
        SceneManager.SearchUIController_.SetupButtonMaps();
        _hasHealthChanged = false;
        ActAtEnd(end.Row);
        if (end.RemovesPeople)
            SceneManager.CharacterStandingController.destroyAllChara(fades: true);      // after the actions, which can start a film
        Action<string>? callback = _onEndTalk;
        _onEndTalk = null;                              // before the call, because the callback can start another talk with its own callback
        callback?.Invoke(end.First.Index_SearchTag);
    }

    /// <summary>Runs the actions that a row has for the end of its block, whatever follows.</summary>
    private void ActAtEnd(GameCSVData row)
    {
        foreach ((string key, string value) in row.Dict_Actions)
        {
            if (key == EndAction && Array.Find(EndActions, row => value.StartsWith(row.Beginning, StringComparison.Ordinal)) is { Act: { } act } found)
                act(this, value[found.Beginning.Length..]);
        }
    }

    /// <summary>Sends a message to a thing in the place: "thing-message".</summary>
    private void SendToPlace(string value)
    {
        if (value.Split('-') is not [var path, var message, ..])
            Fault($"\"call-{value}\" needs a message.");
        else
            SceneManager.BackgroundController.FindInBackground(path)?.Send(message);
    }

    /// <summary>Plays a sound, now or after some seconds: "sound", "sound-seconds".</summary>
    private void PlayLater(string value)
    {
        if (value.Split('-') is [var sound, var seconds, ..])
            Wait(SecondsOf(seconds), () => SceneManager.SoundController.Play_SE(sound));
        else
            SceneManager.SoundController.Play_SE(value);
    }

    private void CloseMenus()
    {
        SceneManager.BackgroundController.CloseZoom(true);
        SceneManager.SearchUIController_.DestroyInfoMenu();
        SceneManager.InGamePopupController.Destroy(InGamePopupType.TalkMenu);
        SceneManager.BackgroundController.ActiveBackgroundCharacter(true);
        _ButtonMenu.Active = true;
        LeaveTalkMenu();
    }

    private void StopAutoMode()
    {
        SceneManager.SelectTextTapMode = SM_StoryGame.enumTextTapMode.none;
        SceneManager.forgetPausedMode();
        GlobalData.bAutoMode = false;
    }

    private void ChangeUIModeTo(string name)
    {
        if (name.TryParse<GameUIMode>() is { } mode)
            ChangeUIMode(mode);
    }

    private void ShowCutScene(string name)
    {
        ChangeUIMode(GameUIMode.FullScreenUI);
        StartCutScene(name);
        if (!_cutScene.Exists())
            ReturnToSearch();
    }

    /// <summary>The end of a block, and what has to be removed after it, which depends on what follows.</summary>
    private sealed class BlockEnd(GameCSVData row, GameCSVData first)
    {
        public GameCSVData Row { get; } = row;

        public GameCSVData First { get; } = first;

        public bool RemovesPeople { get; set; } = true;

        public bool ClearsStill { get; set; } = true;
    }
}
