using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>Shows a person with any face and mouth.</summary>
public sealed class CharaAnimCheck : ExtendedBehaviour<SM_StoryGame>, IBackKeyScene
{
    private const int Middle = 3;

    // Set by the template: the person's number, the face, the mouth
    public TextField inputField1 = null!;
    public TextField inputField2 = null!;
    public TextField inputField3 = null!;

    private Node? _person;
    private BackKeyLoan? _backKey;

    private GameCharacterStandingController GCSController => SceneManager.CharacterStandingController;

    /// <summary>Opens the tool and shows a person. Closes all popups that would cover him.</summary>
    /// <param name="strTargetChara">As in the column "StandChara" of a stage.</param>
    public static void Open(string strTargetChara = "01")
    {
        GC_PopupController.PopupClose(isAll: true);
        Close();
        CharaAnimCheck check = Template.Of("debug/CharaCheck").Create(GC_PopupController.PopupPanel).Get<CharaAnimCheck>()!;
        check.inputField1.Written = strTargetChara;
        check.goAnim();
    }

    [FromContent]
    public void goAnim()
    {
        _person?.Destroy();
        GCSController.destroyAllChara();
        _person = GCSController.makeCharaRootDebug(inputField1.Written, inputField2.Written, inputField3.Written, Middle, "");
        if (_person is null)
            AppScene.instance?.ShowOverflowNotice("沒有這個人");
    }

    /// <summary>Brings back the people who stood there before.</summary>
    [FromContent]
    public void End()
    {
        Node.Destroy();
        if (SceneManager.MainController._TalkUI.Node.Active)
            GCSController.showChara(SceneManager.MainController.GetCurrentRowData);
    }

    public bool CloseByBackKey()
    {
        End();
        return true;
    }

    protected override void OnCreated() => _backKey = new BackKeyLoan(this);

    protected override void OnDestroyed()
    {
        _backKey?.Dispose();
        if (_person.Exists())
            _person.Destroy();
    }

    private static void Close() => Tree.First<CharaAnimCheck>()?.End();
}
