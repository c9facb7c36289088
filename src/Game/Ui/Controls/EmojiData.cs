using System.Text.RegularExpressions;
using Game.Framework;

namespace Game.Ui;

/// <summary>The small pictures that can appear in texts, and the markers that stand for them.</summary>
public sealed class EmojiData
{
    private static readonly PerWorld<EmojiData?> Loaded = new(() => TableAsset.Load<EmojiData>("EmojiData/EmojiData"));

    public List<EmojiSprites> datas = [];

    private Regex? _anyKey;
    private Dictionary<string, Sprite>? _sprites;

    public static EmojiData Current => Loaded.Value ??= new EmojiData();

    /// <summary>Finds all markers of a text.</summary>
    internal Regex AnyKey => _anyKey ??= new Regex(datas.Count == 0 ? "(?!)" : string.Join('|', datas.Select(data => Regex.Escape(data.key))));

    /// <summary>If two pictures have the same marker, the first is used.</summary>
    internal Sprite SpriteOf(string key) =>
        (_sprites ??= datas.DistinctBy(data => data.key).ToDictionary(data => data.key, data => Assets.Sprite(data.sprite)))[key];
}

public sealed class EmojiSprites
{
    public string key = "";
    public string sprite = "";
}
