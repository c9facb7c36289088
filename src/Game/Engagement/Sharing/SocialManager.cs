using System.Collections;
using System.Runtime.InteropServices;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The ways on which the game leaves itself.</summary>
public static class SocialManager
{
    private const string email = "crew@winter-is-not-aboard.example";
    private const string PictureFile = "PicSNSimg.png";

    /// <summary>Where the game is sold. Until then the visitors' book lies on its own pages.</summary>
    private const string ReviewPage = "shore/review";

    /// <summary>Begins a letter to the crew in the player's mail program, with what they need to know to help.</summary>
    public static void Call_Mall()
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

    /// <summary>Lets the player say what he thinks of the game.</summary>
    public static void call_ReviewURL() => Device.Current.OpenPage(ServerAddresses.Current.PageAt(ReviewPage));

    /// <summary>
    /// Saves a picture and offers it to the player together with a text. A desktop has nobody who would take them from the game, so a sheet says where
    /// they lie. It ends when the player is back.
    /// </summary>
    /// <param name="what">For the makers: what was shared, and its kind.</param>
    public static IEnumerator call_SNS_Re_OLVAN(Photo picture, string text, params (string Name, object Value)[] what)
    {
        string file = Path.Combine(World.Current.Options.DataFolder, PictureFile);
        Device.Current.SavePhoto(picture, file);
        EventManager.Instance?.FirebaseLogEvent("share", what);
        ShareSheet sheet = Template.Of("Popups/ShareSheet").Create(ExtendedBehaviour.GC_PopupController.GetObject_CanvasPopup).Get<ShareSheet>()!;
        sheet.Init(picture, file, text);
        while (sheet.Exists())
            yield return null;
        ShareMissionController.OfScene?.ShareMissionComplete();
    }
}
