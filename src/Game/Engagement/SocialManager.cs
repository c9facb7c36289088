using System.Runtime.InteropServices;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The ways on which the game leaves itself.</summary>
public static class SocialManager
{
    private const string email = "crew@winter-is-not-aboard.example";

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
        Device.Current.OpenPage($"mailto:{email}?subject={Uri.EscapeDataString($"[Inquiry:{app}]")}&body={Uri.EscapeDataString(string.Join("\r\n", lines))}");
    }
}
