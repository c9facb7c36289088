using Game.App;
using Game.Gallery;

namespace Tests.Gallery;

public sealed class RoomChangeTests : GameOnServers
{
    /// <summary>More than any fade changes in a frame.</summary>
    private const float Jump = 0.3f;

    /// <summary>The goose and the boards come and go with what hangs or lies on them.</summary>
    [Fact]
    public void NothingPopsUpOrVanishesBetweenTwoRooms()
    {
        GoToTitle();
        SceneLoadManager.Instance!.LoadScene(SceneName.Gallery);
        Until(() => Scenes.Active == "Gallery" && Taps.Enabled && Tree.First<Controlle_Menu>()!.List.Children.Count > 0);
        Wait(1);
        SM_Gallery gallery = Tree.First<SM_Gallery>()!;
        Node[] watched = [gallery.goGalleryMenu.Part("Goose"), gallery.goGalleryProfile.Part("ProfileList/Shelf"), gallery.goGalleryOfficialWork.Part("CategoryList/Shelf")];
        float[] seen = [.. watched.Select(Seen)];
        foreach (string tap in (string[])["gallery_index_official", "official_letters", "back", "back", "gallery_index_profile", "back"])
        {
            if (tap == "back")
                AppScene.HeaderMng!.Scene_header_btn_back.Click();
            else if (Tree.All<Parcel>().FirstOrDefault(parcel => parcel.Node.Name == tap && parcel.Node.ActiveInTree) is { } parcel)
                parcel.Tap();
            else
                Tree.First<Controlle_Menu>()!.List.Part(tap).Part<Game.Ui.UIButton>("Btn").Click();
            double end = Clock.RealTime + 1.5;
            Until(() => Clock.RealTime >= end || Changes(tap));
        }
        Assert.Equal([1f, 0f, 0f], seen);

        bool Changes(string tap)
        {
            for (int i = 0; i < watched.Length; i++)
            {
                float now = Seen(watched[i]);
                Assert.True(MathF.Abs(now - seen[i]) < Jump, $"{tap}: {watched[i].Name} jumps from {seen[i]} to {now}");
                seen[i] = now;
            }
            return false;
        }
    }

    private static float Seen(Node node)
    {
        float alpha = node.ActiveInTree ? 1f : 0f;
        for (Node? above = node; above is not null; above = above.Parent)
            alpha *= above.Get<Group>()?.Alpha ?? 1f;
        return alpha;
    }
}
