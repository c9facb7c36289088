using System.Collections;
using System.Runtime.InteropServices;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Everything that leaves the game: web pages, e-mails to the crew, and what a player shares with his friends.</summary>
public sealed class SocialManager : ExtendedBehaviour
{
    private const string PictureFile = "PicSNSimg.png";

    /// <summary>The visitors' book, used until the game is sold somewhere.</summary>
    private const string ReviewPage = "shore/review";

    private static readonly Singleton<SocialManager> One = new();

    // Set by the scene file. A page without a host is the content host's; where the game is sold must be known everywhere, or be empty
    public string Android_URL = "";
    public string iOS_URL = "";
    public bool iOSReleaseFlg;
    public string csURL_OfficialTwitter = "";
    public string csURL_OfficialSite = "";
    public string csURL_TulmarApplilSite = "";
    public string csURL_RulesOnUse = "";
    public string csURL_DispBaseOnSpeTrade = "";
    public string csURL_Privacy = "";
    public string email = "";

    /// <summary>Added to general texts.</summary>
    public string[] HashTag = [];

    /// <summary>General texts, each with its picture.</summary>
    public string[] PushText = [];
    public string[] PicturePath = [];
    public string MainPath = "ShareTexture/";

    public static SocialManager? Instance => One.Instance;

    /// <summary>False while something is being shared.</summary>
    public bool SNSshareFlg { get; private set; } = true;

    public void OpenURL_OfficialTwitter() => Open(csURL_OfficialTwitter);

    public void OpenURL_OfficialSite() => Open(csURL_OfficialSite);

    public void OpenURL_AppliSite() => Open(csURL_TulmarApplilSite);

    public void OpenURL_RulesOnUse() => Open(csURL_RulesOnUse);

    public void OpenURL_DispBaseOnSpeTrade() => Open(csURL_DispBaseOnSpeTrade);

    public void OpenURL_PrivacyPolicy() => Open(csURL_Privacy);

    /// <summary>Opens the page for reviews.</summary>
    public void call_ReviewURL() => Open(Android_URL == "" ? ReviewPage : Android_URL);

    /// <summary>Starts an e-mail to the crew in the player's mail program, with the details that they need to help.</summary>
    public void Call_Mall()
    {
        string app = $"{AppInfo.ProductName} ({AppInfo.Version})";
        string system = RuntimeInformation.OSDescription.Split('/')[0];
        string[] lines =
        [
            "=========",
            $"[AppName名：{app}",
            $"[OSVer：{system}]",
            $"[Device：{RuntimeInformation.OSArchitecture}]",
            $"[User ID：{AWS_APIManager.GetUserID()}]",
            "=========",
            "煩請輸入欲諮詢的內容。",
        ];
        Device.Current.WriteMail(email, $"[Inquiry:{app}]", string.Join("\r\n", lines));
    }

    /// <summary>
    /// Shares a picture of the game with a text, hashtags, and the places where the game is sold. Ignored while something else is being shared.
    /// </summary>
    /// <param name="text">Empty for the first general text.</param>
    public void call_SNS(string picture, string text)
    {
        if (SNSshareFlg)
            Run(Share(MainPath + picture, text == "" ? PushText[0] : text));
    }

    public void call_SNS(int index, string text) => call_SNS(PicturePath[index], PushText[index] + text);

    /// <summary>
    /// Saves a picture and offers it to the player together with a text. Desktops have no common way to share them, so a sheet shows where they are. It ends
    /// when the player returns.
    /// </summary>
    /// <param name="path">The name of the picture, for the statistics; empty for the player's own picture.</param>
    public IEnumerator call_SNS_Re_OLVAN(Photo picture, string text, string path = "")
    {
        if (path == "")
            EventManager.Instance?.FirebaseLogEvent("share", ("content_type", "share_Home"));
        else
            EventManager.Instance?.FirebaseLogEvent("share", ("item_id", path), ("content_type", path.StartsWith("MiniGame", StringComparison.Ordinal) ? "share_Minigame" : "share_Story"));
        return Offer(picture, text);
    }

    protected override void OnCreated() => One.Claim(this);

    private static void Open(string page) => Device.Current.OpenPage(ServerAddresses.Current.PageAt(page));

    private IEnumerator Share(string picture, string text)
    {
        SNSshareFlg = false;
        try
        {
            Photo? photo = null;
            if (picture == "")
                photo = Photographer.Take();
            else if (Assets.FindSprite(picture) is { } sprite)
                yield return Photographer.Take(sprite, taken => photo = taken);
            else
                Log.Content(nameof(call_SNS), $"there is no picture \"{picture}\"");
            if (photo is not null)
                yield return Offer(photo, InGeneral(text));
        }
        finally
        {
            SNSshareFlg = true;
        }
    }

    /// <summary>Adds the places where the game is sold, if there are any, and the hashtags.</summary>
    private string InGeneral(string text)
    {
        string stores = iOSReleaseFlg ? Store("  [Android]", Android_URL) + Store("  [iOS]", iOS_URL) : Store(" [Android]", Android_URL);
        return text.BreakLineReplacement() + stores + (HashTag.Length == 0 ? "" : $" {string.Concat(HashTag.Select(tag => $"{tag} "))}");

        static string Store(string name, string address) => address == "" ? "" : $"\t{name}{address}";
    }

    private static IEnumerator Offer(Photo picture, string text)
    {
        string file = Path.Combine(World.Current.Options.DataFolder, PictureFile);
        Device.Current.SavePhoto(picture, file);
        ShareSheet sheet = Template.Of("Popups/ShareSheet").Create(GC_PopupController.GetObject_CanvasPopup).Get<ShareSheet>()!;
        sheet.Init(picture, file, text);
        while (sheet.Exists())
            yield return null;
        ShareMissionController.OfScene?.ShareMissionComplete();
    }
}
