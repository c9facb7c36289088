namespace ContentBuilder;

/// <summary>The volume at the start and at the end: "0.8", or "0.6>1.2" if it changes.</summary>
internal readonly record struct Swell(float From, float To)
{
    /// <param name="way">From 0 at the start to 1 at the end.</param>
    public float At(float way) => float.Lerp(From, To, way);
}
