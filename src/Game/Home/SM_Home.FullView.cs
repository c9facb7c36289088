using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Home;

/// <summary>Shows the room without any buttons, until the next tap.</summary>
public sealed partial class SM_Home
{
    private const float ViewSeconds = 0.25f;
    private const float HeaderSeconds = 0.1f;

    /// <summary>The groups of buttons, each with its pivot while it is shown and while it is hidden: so it slides towards its own edge.</summary>
    private static readonly (string Path, Vector2 Shown, Vector2 Hidden)[] Groups =
    [
        ("LefSideButtons", new Vector2(0.5f), new Vector2(1f, 0.5f)),
        ("Banner_Base", new Vector2(0.5f, 0f), new Vector2(0.5f)),
        ("mainbtn_roulette", new Vector2(0.5f), new Vector2(0.5f, 1f)),
        ("HeaderMenu", new Vector2(0.5f, 1f), new Vector2(0.5f)),
        (MainButtons, new Vector2(0.5f), new Vector2(0.5f)),
    ];

    private Node? _fullView;

    [FromContent]
    public void btn_FullView_click()
    {
        SkipAm();
        ShowRoomOnly(true);
        _fullView = Template.Of("StoryUI/OverRay_FullScreenUI").Create(Interface);
        _fullView.Get<UIButton>()!.Clicked += EndFullView;
    }

    internal void ShowRoomOnly(bool isAlone)
    {
        AppScene.HeaderMng?.SetHeaderEnable(!isAlone, isAlone ? 0f : HeaderSeconds);
        ShowControls(!isAlone);
    }

    bool IBackKeyScene.CloseByBackKey()
    {
        if (Sharing.IsOpen)
        {
            Sharing.Btn_Close_Click();
            return true;
        }
        if (!_fullView.Exists())
            return CloseWheel();
        EndFullView();
        return true;
    }

    /// <summary>Ends the view. Ignores a second tap before the first one has taken effect.</summary>
    private void EndFullView()
    {
        if (!_fullView.Exists())
            return;
        PlaySound("cancel");
        ShowRoomOnly(false);
        _fullView.Destroy();
        _fullView = null;
    }

    private void ShowControls(bool isShown)
    {
        foreach ((string path, Vector2 shown, Vector2 hidden) in Groups)
        {
            Node group = Interface.Part(path);
            group.PivotTo(isShown ? shown : hidden, ViewSeconds);
            group.FadeTo(isShown ? 1f : 0f, ViewSeconds);
            group.GetOrAdd<Group>().BlocksTaps = isShown;       // hidden groups would still cover what is shown
        }
        Dusk.Node.Parent!.FadeTo(isShown ? 1f : 0f, ViewSeconds);
    }
}
