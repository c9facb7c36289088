using Game.App;

namespace Game.Engagement;

/// <summary>The destinations outside the game.</summary>
public enum EnumURLType
{
    /// <summary>A custom address.</summary>
    Customize = 0,
    OfficialTwitter = 1,
    AppliOfficialSite = 2,

    /// <summary>The makers' page.</summary>
    TulmarAppliSite = 3,
    PrivacyPolicy = 4,
    RulesOnUse = 5,
    DispBaseOnSpeTrade = 6,

    /// <summary>An e-mail to the crew.</summary>
    Mail = 7,
}

/// <summary>Makes the button beside it open a page.</summary>
public sealed class OpenURL : ExtendedBehaviour
{
    // Set by content
    public EnumURLType mURLType;
    public string mURLString = "";

    protected override void OnStart() => Get<Button>()!.Clicked += Open;

    private void Open()
    {
        if (SocialManager.Instance is not { } shore)
            return;
        Action open = mURLType switch
        {
            EnumURLType.OfficialTwitter => shore.OpenURL_OfficialTwitter,
            EnumURLType.AppliOfficialSite => shore.OpenURL_OfficialSite,
            EnumURLType.TulmarAppliSite => shore.OpenURL_AppliSite,
            EnumURLType.PrivacyPolicy => shore.OpenURL_PrivacyPolicy,
            EnumURLType.RulesOnUse => shore.OpenURL_RulesOnUse,
            EnumURLType.DispBaseOnSpeTrade => shore.OpenURL_DispBaseOnSpeTrade,
            EnumURLType.Mail => shore.Call_Mall,
            _ => () => Device.Current.OpenPageOrLetter(mURLString),
        };
        open();
    }
}
