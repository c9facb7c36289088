using Game.App;

namespace Game.Engagement;

/// <summary>Registers the game for push messages.</summary>
public sealed class FirebaseCloudMessagingManager : ExtendedBehaviour
{
    protected override void OnCreated() => Device.Current.ExpectMessages();
}
