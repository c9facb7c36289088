namespace ContentBuilder;

/// <summary>How loud something begins and how loud it ends: "0.8", or "0.6>1.2" for one that grows.</summary>
internal readonly record struct Swell(float From, float To)
{
    /// <param name="way">From 0 at the begin to 1 at the end.</param>
    public float At(float way) => float.Lerp(From, To, way);
}
