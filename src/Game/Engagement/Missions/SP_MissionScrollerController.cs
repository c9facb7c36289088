using System.Numerics;
using Game.App;

namespace Game.Engagement;

/// <summary>The mast with its rungs. 小滿 sits in the basket, below the next unlit lamp.</summary>
public sealed class SP_MissionScrollerController : ExtendedBehaviour
{
    private const float RungHeight = 250f;
    private const float Foot = 48f;                      // below the lowest rung
    private const float Head = 40f;                      // above the highest rung
    private const float AboveYard = 66f;                 // the middle of the basket

    // Set by the scene file
    public ScrollView View = null!;
    public Template Rung = null!;
    public Node Nest = null!;
    public Text _NestCount = null!;

    private readonly List<SP_MissionCellView> _cells = [];
    private List<SP_MissionData> _rungs = [];

    /// <summary>The lowest unlit rung, or the highest if all are lit.</summary>
    private int NextRung => Math.Min(_rungs.Count(rung => rung.RequiredPoint <= MissionManager.SpecialPoint), _rungs.Count - 1);

    private float ViewOfNest => Math.Clamp((_rungs.Count - NextRung - 2) * RungHeight, 0f, View.Range.Y);

    public void InitStartScroller(List<SP_MissionData> rungs)
    {
        _rungs = rungs;
        Node mast = View.Content!;
        mast.Size = mast.Size with { Y = Foot + rungs.Count * RungHeight + Head };
        for (int i = 0; i < rungs.Count; i++)
        {
            Node cell = Rung.Create(mast);
            cell.AnchoredPosition += new Vector2(0f, Foot + i * RungHeight);
            _cells.Add(cell.Get<SP_MissionCellView>()!);
        }
        Climb(0f);
    }

    /// <summary>Updates which rewards have been claimed.</summary>
    public void Refresh()
    {
        for (int i = 0; i < _cells.Count; i++)
            _cells[i].SetData(_rungs[i]);
    }

    /// <summary>Moves the basket up to the player's height, and scrolls to it.</summary>
    public void Climb(float seconds)
    {
        Refresh();
        _NestCount.Value = $"{MissionManager.SpecialPoint}";
        Nest.MoveYTo(Foot + AboveYard + NextRung * RungHeight, seconds, Ease.OutSine);
        LookAtNest(seconds);
    }

    /// <summary>Scrolls to the basket, so that the next rung is visible, too.</summary>
    public Tween LookAtNest(float seconds)
    {
        View.Stop();
        return Tween.To(Node, () => View.Position.Y, y => View.Position = new Vector2(0f, y), ViewOfNest, seconds, Ease.OutSine);
    }

    protected override void OnScreenChanged()
    {
        if (_rungs.Count > 0)
            View.Position = new Vector2(0f, ViewOfNest);
    }
}
