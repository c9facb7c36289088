using System.Globalization;
using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>Places to which a writer goes again and again: "bg_hall", or "bg_hall-1_3" as it is in that stage.</summary>
public sealed class DebugMoveMenuController : ExtendedBehaviour<SM_StoryGame>
{
    private const string Kept = "debug_listbg";

    public OwnList BackgroundsScrollView = null!;               // set by the template

    private readonly List<GameBackgroundData> _ListMoveData = [];
    private GameBackgroundData? _SelectingMoveBGData;

    public void AddData()
    {
        string written = BackgroundsScrollView.Take();
        if (written == "")
            return;
        string[] parts = written.Split('-', 2);
        OwnList.Note(Kept, parts[0]);
        _ListMoveData.Add(new GameBackgroundData { BackgroundID = parts[0], AtStage = parts.ElementAtOrDefault(1) ?? "" });
        ShowBackgroundMenu();
    }

    public void ClearAll()
    {
        _ListMoveData.Clear();
        OwnList.Forget(Kept);
        ShowBackgroundMenu();
    }

    [FromContent]
    public void MoveTo()
    {
        if (_SelectingMoveBGData is not { } place)
        {
            AppScene.instance?.ShowOverflowNotice("先選一個記下的地方");
            return;
        }
        GC_PopupController.PopupClose(isAll: true);
        SceneManager.SceneObjects.goPanel_Debug.Get<SM_GameDebug>()!.LoadBG(place.AtStage == "" ? place.BackgroundID : $"{place.BackgroundID}@{place.AtStage}");
    }

    protected override void OnStart()
    {
        BackgroundsScrollView.ButtonAdd.Clicked += AddData;
        BackgroundsScrollView.ButtonClear.Clicked += ClearAll;
        _ListMoveData.AddRange(OwnList.Read(Kept).Select(place => new GameBackgroundData { BackgroundID = place }));
        ShowBackgroundMenu();
    }

    private void ShowBackgroundMenu() => BackgroundsScrollView.Show(_ListMoveData, (place, n) => string.Create(CultureInfo.InvariantCulture, $"{place.BackgroundID}_{n}"),
        place => place == _SelectingMoveBGData, place => _SelectingMoveBGData = place);
}
