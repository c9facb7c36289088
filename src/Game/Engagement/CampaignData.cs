namespace Game.Engagement;

/// <summary>Some days on which every visit brings a gift.</summary>
public sealed class CampaignData
{
    public int CampaignID { get; set; }

    public string BackgroundImage { get; set; } = "";

    public string LogoImage { get; set; } = "";

    public string Rewards { get; set; } = "";

    public string BonusLimitDates { get; set; } = "";
}

public enum LoginBonusType
{
    None = 0,
    Campaign = 1,
    Beginner = 2,
    Normal = 3,
}
