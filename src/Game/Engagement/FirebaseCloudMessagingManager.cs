using Game.App;

namespace Game.Engagement;

/// <summary>Has the game told where messages from the shore would reach it. None of them needs an answer.</summary>
public sealed class FirebaseCloudMessagingManager : ExtendedBehaviour
{
    protected override void OnCreated() => Device.Current.ExpectMessages();
}
