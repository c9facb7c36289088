using System.Collections;
using System.Numerics;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Engagement;

/// <summary>The board of a campaign, with a ticket for each day.</summary>
public sealed class CampaignBonusViewController : LoginBonusBase
{
    private const string Bundle = "campaign";
    private const float HeightOfBoard = 852f;

    private static readonly Vector2 Ticket = new(432f, 408f);

    /// <summary>The number of columns for a number of gifts; the last entry is for all others.</summary>
    private static readonly (int Gifts, int Columns)[] Shapes = [(6, 3), (7, 4), (8, 4), (0, 5)];

    // Set by the scene file
    public Node Stage = null!;
    public GridLayout _GridLayoutGroup = null!;
    public Text DateText = null!;
    public Node Girl = null!;
    public Node Stamper = null!;

    private Node? _nightOff;
    private string? _wordsForNoDate;
    private float _lower;

    private Node DateSign => DateText.Node.Parent!;

    public void SetUpView(CampaignData campaign)
    {
        Clear();
        DateText.Value = _wordsForNoDate ??= DateText.Value;
        DateSign.GetOrAdd<Group>().Alpha = 0f;
        IReadOnlyList<string> rewards = campaign.Gifts;
        int columns = Shapes.First(shape => shape.Gifts == rewards.Count || shape.Gifts == 0).Columns;
        int rows = (rewards.Count + columns - 1) / columns;
        float scale = MathF.Min(columns > 4 ? 0.77f : 0.96f, (HeightOfBoard / rows - _GridLayoutGroup.Spacing.Y) / Ticket.Y);
        _GridLayoutGroup.Columns = columns;
        _GridLayoutGroup.CellSize = Ticket * scale;
        for (int i = 0; i < rewards.Count; i++)
        {
            LoginBonusCellController cell = m_LineItem.AddChildFromAssetbundle(Bundle, $"{Bundle}/LoginBonusCell")!.Get<LoginBonusCellController>()!;
            cell.Index = i;
            cell.Body.Scale = new Vector2(scale);
            cell.Day.Value = LoginBonusManager.GetUIText($"App_Campaign_Day_{i + 1}");
            cell.Play.Value = LoginBonusManager.PlayOf(campaign, i);
            cell.SetData(rewards[i]);
            cell.SetDay(i - m_CurrentBonusDayCount);
            m_ListCells.Add(cell);
        }
        bool hasFreePlace = rewards.Count > columns && rewards.Count % columns == columns - 1;
        _nightOff = hasFreePlace ? AddNightOff(rewards.Count + 1, scale) : null;
    }

    /// <summary>Shows the dates of the campaign, which come from the content host. Their sign appears with them.</summary>
    public void ShowLimitText(int campaignId, DateTime now) => Run(SetCampaingDate(campaignId, now));

    /// <summary>
    /// On screens between wide and high, the board and the person who stamps it are smaller, so that both have space. She always stands on the lower edge.
    /// </summary>
    protected override void OnScreenChanged()
    {
        float scale = Screen.IsTablet ? 1f : MathF.Min(1f, Screen.Size.X / Stage.Size.X);
        float lower = Screen.IsTablet ? 0f : (Screen.Size.Y / scale - Stage.Size.Y) / 2f;
        Stage.Scale = new Vector2(scale);
        Girl.AnchoredPosition -= new Vector2(0f, lower - _lower);
        _lower = lower;
    }

    protected override void OnStart() => OnScreenChanged();

    /// <summary>The stamp is missing from her hand while it comes down on the ticket.</summary>
    protected override IEnumerator Enter()
    {
        Wait(0.9f, () => Stamper.Active = false);
        Wait(1.6f, () => Stamper.Active = true);
        Wait(0.4f, () => _nightOff?.FadeTo(1f, 0.3f));
        return base.Enter();
    }

    /// <summary>Adds an empty ticket at the end.</summary>
    private Node AddNightOff(int day, float scale)
    {
        Node ticket = m_LineItem.AddChildFromAssetbundle(Bundle, $"{Bundle}/NightOff")!;
        ticket.Part("Body").Scale = new Vector2(scale);
        ticket.Part<Text>("Body/Day").Value = LoginBonusManager.GetUIText($"App_Campaign_Day_{day}");
        ticket.Part<Text>("Body/Words").Value = LoginBonusManager.GetUIText("App_Campaign_NightOff");
        ticket.GetOrAdd<Group>().Alpha = 0f;
        return ticket;
    }

    private IEnumerator SetCampaingDate(int campaignId, DateTime now)
    {
        using WebRequest request = WebRequest.Get(NetworkExtensions.WithDate($"{ServerAddresses.Current.ContentHost}Text/CampaignDate{campaignId}.txt", now));
        yield return request;
        if (request.Error is null)
            DateText.Value = LoginBonusManager.GetUIText("App_Campaign_Limit_Text") + request.Text.Trim();
        DateSign.FadeTo(1f, SignSeconds);
    }
}
