using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The player has to show the right piece of evidence in time. Which one is right is decided by the script or the cut-scene that asks.</summary>
public sealed class TeijiBattleViewController : ExtendedBehaviour<SM_StoryGame>
{
    private const float MoveSeconds = 0.5f;
    private const float FadeSeconds = 1f;

    // Set by the template
    public EvidenceGrid ItemListContainer = null!;
    public UIButton TeijiButton = null!;
    public Node QuestionText = null!;
    public Node Suspect = null!;
    public Template goGiveItem = null!;
    public TimeLimit_Mng goCountDown = null!;

    private GameItemData? _chosen;

    public Action<string>? OnTeizi { get; set; }

    public Action? OnTimeOut { get => goCountDown.TimeOverAction; set => goCountDown.TimeOverAction = value; }

    public void SetupItemMenu(string question)
    {
        QuestionText.SetText(question);
        TeijiButton.GreyedOut(true);
        TeijiButton.Clicked += () =>
        {
            if (_chosen is { } item)
                OnTeizi?.Invoke(item.ItemID);
        };
        List<GameItemData> items = SceneManager.ItemsController.ListCurrentItems;
        ItemListContainer.Show(items.Count, (cell, index) =>
        {
            GameItemData item = items[index];
            EvidenceGrid.Fill(cell, item.ItemID, "img_item", ItemLook.Picture(item.ItemID), () => Select(cell, item));
        });
    }

    public void StartTimeCounter() => goCountDown.Node.Active = true;

    /// <summary>Stops the clock, which stays on the screen.</summary>
    public void StopTimeCounter() => goCountDown.IsTimerEnd = true;

    /// <summary>Plays the animation of an item that is held out.</summary>
    [FromContent]
    public void btn_Selection_click(string itemID)
    {
        Node giving = goGiveItem.Create(Node);
        giving.Get<GiveItemAnimation>()!.AmCreate_GiveItem(ItemLook.Picture(itemID), giving.Destroy).Play();
    }

    /// <summary>Continues a cut-scene that waits for the answer.</summary>
    public void chkTrueItem(string itemID) => Tree.First<GA_Still_8_20>()?.chabgeAnimByUserAction(GA_Still_8_20.OutcomeOf(itemID));

    protected override void OnStart()
    {
        Node.MoveYTo(0f, MoveSeconds);
        Node.Fade(0f, 1f, FadeSeconds);
    }

    protected override void OnLateUpdate(float delta) => Node.StandsStill = SceneManager.Turn.IsHeldUp;

    private void Select(Node cell, GameItemData item)
    {
        _chosen = item;
        TeijiButton.GreyedOut(false);
        ItemListContainer.Mark(cell);
    }
}
