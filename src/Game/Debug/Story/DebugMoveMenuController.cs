using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Debug;

/// <summary>A writer's own list of places to jump to: "bg_hall", or "bg_hall-1_3" for how it looks in that stage.</summary>
public sealed class DebugMoveMenuController : ExtendedBehaviour<SM_StoryGame>
{
    private const string Kept = "debug_listbg";

    public OwnList BackgroundsScrollView = null!;               // set by the template

    private readonly List<GameBackgroundData> _places = [];
    private GameBackgroundData? _chosen;

    public void AddData()
    {
        string written = BackgroundsScrollView.Take();
        if (written == "")
            return;
        string[] parts = written.Split('-', 2);
        var place = new GameBackgroundData { BackgroundID = parts[0], AtStage = parts.ElementAtOrDefault(1) ?? "" };
        OwnList.Note(Kept, place.BackgroundID);
        PPManager.SetString(StageKey(_places.Count), place.AtStage);
        _places.Add(place);
        ShowBackgroundMenu();
    }

    public void ClearAll()
    {
        _places.Clear();
        OwnList.Forget(Kept);
        ShowBackgroundMenu();
    }

    [FromContent]
    public void MoveTo()
    {
        if (_chosen is not { } place)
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
        _places.AddRange(OwnList.Read(Kept).Select((place, n) => new GameBackgroundData { BackgroundID = place, AtStage = PPManager.GetString(StageKey(n)) }));
        ShowBackgroundMenu();
    }

    /// <summary>The key that stores the stage of the place with this index.</summary>
    private static string StageKey(int n) => string.Create(CultureInfo.InvariantCulture, $"{Kept}_{n}");

    private void ShowBackgroundMenu() => BackgroundsScrollView.Show(_places, (place, n) => string.Create(CultureInfo.InvariantCulture, $"{place.BackgroundID}_{n}　{place.AtStage}"),
        place => place == _chosen, place => _chosen = place);
}
