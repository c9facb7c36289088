using System.Numerics;

namespace Game.MiniGame;

/// <summary>What she does while 發條小滿 works.</summary>
internal enum Idleness
{
    Reads,
    ReadsOrEats,
    DrinksTea,
    Dances,
}

/// <summary>A room to clean, with everything in which it differs from the others.</summary>
/// <param name="Picture">Its template in the bundle "myroom".</param>
/// <param name="Music">The sound in "bgm"; its bundle is called "bgm_works_11_bgm".</param>
/// <param name="Areas">Where dirt can lie: the numbers of areas of the template "cleaning/Floor".</param>
/// <param name="Outline">The walkable floor: the number of an outline there.</param>
/// <param name="Idles">What she does there instead of working, and where.</param>
internal sealed record CabinRoom(string Picture, string Music, int[] Areas, int Outline, (Idleness What, Vector2 Place)[] Idles)
{
    /// <summary>The first ten rooms are one cabin at ten ranks.</summary>
    private static readonly CabinRoom First = new("myroom_1_10", "works_bgm", [0, 1, 2], 0,
        [(Idleness.ReadsOrEats, new(0f, 139f)), (Idleness.DrinksTea, new(-686.5f, -33f))]);

    private static readonly Dictionary<string, CabinRoom> Others = new()
    {
        ["room_11"] = new("myroom_11", "works_11_bgm", [0, 2], 1,
            [(Idleness.Reads, new(0f, 139f)), (Idleness.DrinksTea, new(-462f, -62f)), (Idleness.Dances, new(290f, 52f))]),
        ["room_12"] = new("myroom_12", "works_12_bgm", [0, 2], 2,
            [(Idleness.ReadsOrEats, new(-837f, -193f)), (Idleness.Dances, new(0f, 175f))]),
        ["room_13"] = new("myroom_13", "works_13_bgm", [0, 1, 2], 3,
            [(Idleness.Reads, new(-28f, 79f)), (Idleness.DrinksTea, new(-560f, -20f)), (Idleness.Dances, new(394f, 24f))]),
        ["room_14"] = new("myroom_14", "works_14_bgm", [0, 2], 4,
            [(Idleness.Reads, new(0f, 139f)), (Idleness.DrinksTea, new(-596f, -162f)), (Idleness.Dances, new(394f, 57f))]),
        ["room_15"] = new("myroom_15", "works_15_bgm", [0, 3], 5,
            [(Idleness.Dances, new(-190f, 82f)), (Idleness.DrinksTea, new(-590f, -78f))]),
    };

    /// <summary>The bundle that must be loaded before the room opens; null if the music comes with the scene.</summary>
    public string? MusicBundle => Music == First.Music ? null : $"bgm_{Music}";

    public static CabinRoom Of(string roomId) => Others.GetValueOrDefault(roomId, First);
}
