using System.Globalization;
using System.Numerics;

namespace Game.Gallery;

/// <summary>Puppet, position and scale of a person on his page, chosen so that all faces are equally large and no hat is cut off.</summary>
public readonly record struct ProfileObject(string LoadObject, Vector2 Position, float Scale)
{
    /// <summary>Parses the first costume of a person: "chara_01_neko>106>掌燈人的外套>1.34>-827".</summary>
    public static ProfileObject Of(string costumes)
    {
        string[] parts = costumes.Split('@')[0].Split('>');
        return new ProfileObject(parts[0], new Vector2(Number(4), Number(1)), Number(3));

        float Number(int part) => float.Parse(parts[part], CultureInfo.InvariantCulture);
    }
}
