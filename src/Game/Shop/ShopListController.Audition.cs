using System.Globalization;
using Game.App;
using Game.Home;
using Game.Ui;

namespace Game.Shop;

/// <summary>Previews music from the exchange. Afterwards the previous music continues.</summary>
public sealed partial class ShopListController
{
    private const float BaseAuditionTime = 20f;
    private const float FadeSeconds = 1f;
    private const float ShortFadeSeconds = FadeSeconds / 3f;

    private string _music = "";
    private Tween? _next;
    private ShopItem_CellView? _playingCell;
    private double _ends;

    /// <summary>The number of the track that is playing; 0 for none.</summary>
    public int _PlayingBGMNo { get; private set; }

    /// <summary>The length of the preview.</summary>
    public float AuditionTime { get; private set; } = BaseAuditionTime;

    /// <summary>The remaining part of it, from 1 to 0.</summary>
    public float AuditionLeft => IsPlaying ? Math.Clamp((float)(_ends - Clock.Time) / AuditionTime, 0f, 1f) : 0f;

    private bool IsPlaying => _PlayingBGMNo != 0;

    /// <summary>Starts a preview, or stops it if it is already playing.</summary>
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
        ShowPlaying(cell);
        AudioManager.AudioManagerInstance?.StopBGM(ShortFadeSeconds);
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            if (_PlayingBGMNo != track.Index)
                return;                                 // loading took long, and the player has moved on
            Next(ShortFadeSeconds, () =>
            {
                AudioExtentions.Play($"bgm/{track.SysName}");
                _ends = Clock.Time + AuditionTime;
                Next(AuditionTime, StopBGM);
            });
        }, [$"bgm_{track.SysName}"]);
    }

    /// <summary>Called when the preview is over.</summary>
    public void StopBGM() => End(FadeSeconds, restoresMusic: true, resetsMarks: true);

    public void StopAuditionBGM(bool restoresMusic, bool resetsMarks)
    {
        if (IsPlaying)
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
            ShowPlaying(null);
    }

    /// <summary>Remembers the current music, unless it is a preview itself.</summary>
    private void RememberMusic()
    {
        if (!IsPlaying && AudioManager.AudioManagerInstance is { PlayBGMName: not "" } sound)
            _music = sound.PlayBGMName;
    }

    private void ShowPlaying(ShopItem_CellView? cell)
    {
        if (_playingCell.Exists())
            _playingCell.UpdatePlayMarks();
        _playingCell = cell;
        cell?.UpdatePlayMarks();
    }

    private void Next(float seconds, Action action)
    {
        _next?.Kill();
        _next = Tween.Call(Node, seconds, action);
    }
}
