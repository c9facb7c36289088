// These members work, but the game itself does not call them.

using Game.Ui;

namespace Game.Story;

/// <summary>Shows whether two items can be combined, then disappears by itself.</summary>
public sealed class GA_ItemGousei_Manager : SpineBase
{
    public bool SoundAutoPlay = true;                   // set by the template

    public void PlayAnimation(bool result, bool soundAutoPlay, bool battleMode)
    {
        SoundAutoPlay = soundAutoPlay;
        SetSpineAnimation(0, $"{(result ? "seikou" : "sippai")}{(battleMode ? "_battle" : "")}", mloop: false);
    }

    protected override void OnSpineEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Name == "end")
            Node.Destroy();
        else if (fired.Sound != "" && SoundAutoPlay)
            AudioExtentions.Play(fired.Sound);
    }
}
