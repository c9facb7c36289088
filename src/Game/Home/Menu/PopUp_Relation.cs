using Game.App;
using Game.Framework;

namespace Game.Home;

/// <summary>The popup with links to the game's web pages.</summary>
public sealed class PopUp_Relation : ExtendedBehaviour
{
    private const string Tag = "appmenu";
    private const string Sheet = "AppMenu_URL";

    [FromContent]
    public void Button_Twitter() => Open("URL_Twitter_Olvan");

    [FromContent]
    public void Button_Official() => Open("URL_OfficialSite");

    [FromContent]
    public void Button_Youtube() => Open("URL_YouTube_Olvan");

    [FromContent]
    public void Button_Instagram() => Open("URL_Instagram");

    protected override void OnCreated() => TextLoader.Caches(Tag, Sheet);

    private static void Open(string key)
    {
        if (TextLoader.LoadText(Tag, Sheet, key) is not "" and var address)
            Device.Current.OpenPage(ServerAddresses.Current.PageAt(address));
    }
}
