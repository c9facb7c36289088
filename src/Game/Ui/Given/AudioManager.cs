// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Ui;

public sealed partial class AudioManager
{
    public void _SetData_SE(string name, float defaultVolume, bool loop) => SetSoundData(name, enumSoundType.SE, defaultVolume, loop);

    public void _SetData_Custom(enumSoundType type, string name, float defaultVolume, bool loop) => SetSoundData(name, type, defaultVolume, loop);

    public void removeList(string name) => _sounds.Remove(name);

    public SoundCategory? getCategory(string name) => _sounds.GetValueOrDefault(name)?.enSoundType switch
    {
        enumSoundType.BGM => BGMCategory,
        enumSoundType.SE => SECategory,
        enumSoundType.VOICE => VOICECategory,
        _ => null,
    };

    /// <summary>In seconds; 0 if the name is not registered.</summary>
    public float ReturnSoundLength(string name) => _sounds.GetValueOrDefault(name)?.Clip.Seconds ?? 0f;

    /// <summary>Plays a voice whose volume changes in five steps.</summary>
    public void volumeFadePlay(string name, float startVolume, float endVolume, float duration)
    {
        SetSoundData(name, enumSoundType.VOICE, startVolume, loop: false);
        Run(volumeFadeVoice(name, endVolume, duration));
    }

    public void _PauseBGM(float fadeTime) => Music.Pause(fadeTime);

    public void _UnPauseBGM(float fadeTime) => Music.Resume(fadeTime);

    /// <summary>Sets the volume of all sounds that are playing under this name.</summary>
    public void setSEVolumeItem(string name, float value)
    {
        foreach (SoundHandle handle in _handles)
        {
            if (handle.AudioID == name)
                handle.Volume = value;
        }
    }

    public void setBGMVolumeItem(string name, float value) => setSEVolumeItem(name, value);

    /// <summary>Calls back after the length of the current music.</summary>
    public void CheckingHub(Action callback) => Wait(aoNowPlayingObj?.ClipLength ?? 0f, callback);

    private IEnumerator volumeFadeVoice(string name, float endVolume, float duration)
    {
        const int Steps = 5;
        _PlayVOICE(name);
        foreach (SoundHandle handle in PlayingSounds.Where(handle => handle.AudioID == name).ToList())
        {
            float step = (endVolume - handle.VolumeItem) / Steps;
            if (step >= 0f && endVolume < 1f)           // a voice gets louder only if it ends at full volume
                continue;
            for (int i = 0; i < Steps && (step >= 0f || handle.VolumeItem > endVolume); i++)
            {
                yield return Waits.Seconds(duration / Steps);
                handle.VolumeItem = MathF.Round(handle.VolumeItem + step, 2);
            }
            if (step >= 0f || handle.VolumeItem > endVolume)
                handle.VolumeItem = endVolume;
        }
    }
}
