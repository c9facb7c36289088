using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>A helper called by the bell. The names of his clips begin with his name.</summary>
public sealed class SpineTapJob_Help : ExtendedBehaviour
{
    private const float TurnSpeed = 2f;

    // Set by the template
    public Puppet Spine_SkAnimation = null!;
    public string CharacterName = "";

    private string _side = "_r";
    private string _back = "";

    public void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition)
    {
        _back = Back(fromPosition, toPosition);
        _side = Side(fromPosition, toPosition);
        string walk = $"{CharacterName}_clean_walk{_back}{_side}";
        if (!Spine_SkAnimation.IsPlaying(walk))
            Spine_SkAnimation.Play(walk, loops: true, mixSeconds: 0f);
    }

    public PuppetEntry? Clean_PlayFront(float timeScale) => PlayOnce($"{CharacterName}_clean{_side}", timeScale);

    /// <summary>大暑 does not stop to clean, but turns towards his next target.</summary>
    public PuppetEntry? Clean_PlayFront_manager(Vector2 fromPosition, Vector2 toPosition)
    {
        string next = Back(fromPosition, toPosition);
        string turn = next == _back ? "_around" : next == "" ? "_back" : "";
        return PlayOnce($"{CharacterName}_clean_turn{turn}{Side(fromPosition, toPosition)}", TurnSpeed);
    }

    public PuppetEntry? HelpEnd_PlayFront(float timeScale) => PlayOnce($"{CharacterName}_clean_fin{_side}", timeScale);

    /// <summary>While hidden, he would stop on his way for ever, so he is removed.</summary>
    protected override void OnDisabled() => Node.Destroy();

    private static string Back(Vector2 from, Vector2 to) => to.Y > from.Y ? "_back" : "";

    private static string Side(Vector2 from, Vector2 to) => to.X > from.X ? "_r" : "_l";

    private PuppetEntry? PlayOnce(string clip, float timeScale)
    {
        PuppetEntry? entry = Spine_SkAnimation.Play(clip, loops: false, mixSeconds: 0f);
        entry?.TimeScale = timeScale;
        return entry;
    }
}
