using Game.Framework;

namespace Game.Ui;

/// <summary>Holds the overlays that fade over the whole screen and outlive their scene. Only one of them is visible at a time.</summary>
public sealed class UI_EffectCanvas : Component
{
    private static readonly Singleton<UI_EffectCanvas> One = new();

    public UI_Alpha?[] Alpha = [];

    public static UI_EffectCanvas? Instance => One.Instance;

    public void setActivS(bool active)
    {
        foreach (UI_Alpha? picture in Alpha)
        {
            if (picture.Exists())
                picture.Node.Active = active;
        }
    }

    protected override void OnCreated() => One.Claim(this);

    protected override void OnStart() => setActivS(false);
}
