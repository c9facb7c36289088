using System.Globalization;
using Game.App;
using Game.Home;
using Game.Ui;

namespace Game.Shop;

/// <summary>A track of the exchange can be heard before it is taken. Then the music comes back that played before.</summary>
public sealed partial class ShopListController
{
    private const float BaseAuditionTime = 20f;
    private const float FadeSeconds = 1f;
    private const float ShortFadeSeconds = FadeSeconds / 3f;

    private string _music = "";
    private Tween? _next;
    private ShopItem_CellView? _heardCell;
    private double _ends;

    /// <summary>The track that is heard; 0 for none.</summary>
    public int _PlayingBGMNo { get; private set; }

    /// <summary>How long it is heard.</summary>
    public float AuditionTime { get; private set; } = BaseAuditionTime;

    /// <summary>What is left of that, from 1 to 0.</summary>
    public float AuditionLeft => IsListening ? Math.Clamp((float)(_ends - Clock.Time) / AuditionTime, 0f, 1f) : 0f;

    private bool IsListening => _PlayingBGMNo != 0;

    /// <summary>Begins to play this track, or ends it when it is the one that plays.</summary>
    public void _PlayBGM(ShopItem_CellView cell, BGMData track, string auditionTime)
    {
        if (_PlayingBGMNo == track.Index)
        {
            PlaySound("cancel");
            StopAuditionBGM(restoresMusic: true, resetsMarks: true);
            return;
        }
        PlaySound("button");
        _next?.Kill();
        _PlayingBGMNo = track.Index;
        AuditionTime = float.TryParse(auditionTime, CultureInfo.InvariantCulture, out float seconds) ? seconds : BaseAuditionTime;
        _ends = Clock.Time + ShortFadeSeconds + AuditionTime;
        ShowHeard(cell);
        AudioManager.AudioManagerInstance?.StopBGM(ShortFadeSeconds);
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            if (_PlayingBGMNo != track.Index)
                return;                                 // it took long, and the player is somewhere else
            Next(ShortFadeSeconds, () =>
            {
                AudioExtentions.Play($"bgm/{track.SysName}");
                _ends = Clock.Time + AuditionTime;
                Next(AuditionTime, StopBGM);
            });
        }, [$"bgm_{track.SysName}"]);
    }

    /// <summary>The time is over.</summary>
    public void StopBGM() => End(FadeSeconds, restoresMusic: true, resetsMarks: true);

    public void StopAuditionBGM(bool restoresMusic, bool resetsMarks)
    {
        if (IsListening)
            End(ShortFadeSeconds, restoresMusic, resetsMarks);
    }

    private void End(float fadeSeconds, bool restoresMusic, bool resetsMarks)
    {
        _next?.Kill();
        _PlayingBGMNo = 0;
        AudioManager.AudioManagerInstance?.StopBGM(fadeSeconds);
        if (restoresMusic)
            Next(fadeSeconds, () => AudioExtentions.Play(_music));
        if (resetsMarks)
            ShowHeard(null);
    }

    /// <summary>Only while nothing else is heard: what was to come back would be forgotten.</summary>
    private void RememberMusic()
    {
        if (!IsListening && AudioManager.AudioManagerInstance is { PlayBGMName: not "" } sound)
            _music = sound.PlayBGMName;
    }

    private void ShowHeard(ShopItem_CellView? cell)
    {
        if (_heardCell.Exists())
            _heardCell.ShowListening();
        _heardCell = cell;
        cell?.ShowListening();
    }

    private void Next(float seconds, Action action)
    {
        _next?.Kill();
        _next = Tween.Call(Node, seconds, action);
    }
}
