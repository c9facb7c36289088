using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The hints of a stage. Before the first list of the scene opens, the player is asked whether he wants any.</summary>
public sealed partial class StoryPopupController
{
    private const string AllPages = "tansaku*answer*item*gosei*shiten*move*talk*teiji*jinmon_1*jinmon_2*jinmon_3*jinmon_4*jinmon_5";

    /// <summary>How much higher the list is on high screens, where more letters fit.</summary>
    private const float TabletHigher = 400f;

    /// <summary>The player has agreed once to see hints.</summary>
    private bool _wantsHints;

    /// <summary>An answer in this scene has been paid for: all others are free.</summary>
    public bool MovieFinish { get; set; }

    /// <param name="isGameInfoMenu">The notebook is hidden behind the hints, and is shown again afterwards.</param>
    public void ShowHint(bool isGameInfoMenu)
    {
        HoldHealthBar(SceneManager.SceneObject.CanvasUI!.Part("JinmonUI"));
        if (!_wantsHints)
        {
            PopUp_Common notice = GC_PopupController.ShowPopupText(Popup.S, GlobalText.Get_Common("Info_Title"), SceneManager.Get_UIText("answer_info"), "btn_no", "btn_yes",
                button =>
                {
                    _wantsHints |= button == PopupCallback.Button1;
                    if (button == PopupCallback.Button1)
                        ShowHint(isGameInfoMenu);
                    else if (button == PopupCallback.ButtonClose)
                        CloseHint(isGameInfoMenu);
                });
            setTutorialBtn(notice, 347.49f, 289.73f, isGameInfoMenu);
            return;
        }
        PopUp_Common list = GC_PopupController.ShowPopupTemplate(Popup.L, SceneManager.Get_UIText("answer_list_title"), Template.Of(Templates[InGamePopupType.Hint]),
            "btn_close", button =>
            {
                if (button == PopupCallback.ButtonClose)
                    CloseHint(isGameInfoMenu);
            });
        list.Node.Add<OnTablet>(own => own.Grow = new Vector2(0f, TabletHigher));
        list.TemplateObject!.Get<Popup_Answer>()!.ShowAnswerAtStage(GlobalGameSetting.Current_Stage);
        setTutorialBtn(list, 731.8f, 470.6f, isGameInfoMenu).Add<OnTablet>(own => own.Move = new Vector2(0f, TabletHigher / 2f));
    }

    /// <summary>Closes hints and help pages, and goes back to the story or to the notebook.</summary>
    public void CloseHint(bool isGameInfoMenu)
    {
        SceneManager.CharacterStandingController.characterActiveHide(true);
        if (!isGameInfoMenu)
        {
            SceneManager.replayAutoMode();
            GC_PopupController.PopupClose(isAll: true);
            return;
        }
        GC_PopupController.CloseAllButKeepOverlay(() =>
        {
            Active(InGamePopupType.GameInfoMenu, true);
            HoldHealthBar(PopupCanvas);
        });
    }

    /// <summary>Adds a button to a popup that opens all help pages.</summary>
    public Node setTutorialBtn(PopUp_Common window, float x, float y, bool isGameInfoMenu)
    {
        Node button = Template.Of("Popups/tutorial_btn").Create(window.GetTransform_AllField);
        button.LocalPosition = new Vector2(x, y);
        button.Get<Button>()!.Clicked += () => SceneManager.Get<Game_Tutorial>()!.TutorialPopup(AllPages, null, null, isGameInfoMenu);
        return button;
    }

    private void HoldHealthBar(Node place) => SceneManager.SceneObjects.goHealthBar.Node.SetParent(place, keepWorldPlace: false);
}
