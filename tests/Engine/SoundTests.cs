using ContentBuilder;

namespace Tests;

public sealed class SoundTests : WorldTest
{
    private const float FrameSeconds = 0.02f;
    private const int PerFrame = 960;               // how many samples a device needs in that time

    private readonly float[] _buffer = new float[2 * PerFrame];
    private int _readFiles;

    [Theory]
    [InlineData(0.5f, 1f, 1, 0.5f)]
    [InlineData(0.5f, 2f, 1, 0.25f)]
    [InlineData(0.5f, 0.5f, 1, 1f)]
    [InlineData(0.3f, 1f, 4, 1.2f)]
    [InlineData(65f, 1f, 1, 65f)]
    public void WithoutADeviceASoundLastsAsLongAsItWouldBeHeard(float length, float pitch, int loops, float expected)
    {
        PlayingSound playing = Sound.Play(Tone(length), pitch: pitch, loops: loops);
        Assert.Equal(expected, SecondsUntil(() => playing.IsOver), FrameSeconds / 2 + 0.001f);
        Assert.Equal(0, _readFiles);
        Assert.Empty(Sound.All);
    }

    [Fact]
    public void ADeviceReceivesEverySampleAtItsVolume()
    {
        Sound.SetVolume(SoundKind.Voice, 0.5f);
        SoundClip clip = Tone(0.1f);
        clip.Prepare();
        Sound.Play(clip, SoundKind.Voice, volume: 0.8f);
        Sound.Play(clip, SoundKind.Effect, volume: 0.3f);
        float[] samples = RecordUntilOver();
        Assert.InRange(samples.Length, 2 * 4800, 2 * (4800 + PerFrame));
        for (int i = 0; i < 4800; i++)
            Assert.Equal(0.7f * Wave(i), samples[2 * i], 0.02f);
    }

    /// <summary>The sound is one continuous wave, so that every lost, doubled or late sample can be noticed.</summary>
    [Theory]
    [InlineData(0.5f, 3)]
    [InlineData(2.5f, 3)]                            // this one is decoded while it plays
    public void RepeatsAndSuccessorsFollowWithoutAGap(float seconds, int loops)
    {
        PlayingSound first = Music.Play(Tone(seconds), loops: loops);
        PlayingSound second = Music.PlayAfter(Tone(seconds), loops: 1);
        Assert.Same(first, Music.Current);
        float[] samples = RecordUntilOver();
        Assert.True(second.IsOver);
        int frames = (int)((loops + 1) * seconds * Mixer.Rate);
        Assert.InRange(samples.Length, 2 * frames, 2 * (frames + PerFrame));
        for (int i = 0; i < frames; i++)
            Assert.Equal(Wave(i), samples[2 * i], 0.05f);
    }

    [Fact]
    public void ABrokenSoundEndsAlone()
    {
        SoundClip clip = Tone(0.5f);
        clip.Prepare();
        PlayingSound broken = Sound.Play(clip);
        PlayingSound other = Sound.Play(clip);
        broken.Filter = new BrokenFilter();
        RecordFor(0.1f);
        Assert.Equal((true, false), (broken.IsOver, other.IsOver));
        Assert.Contains("mould", Assert.Single(TakeErrors()), StringComparison.Ordinal);
    }

    [Fact]
    public void ALoopThatIsSwitchedOffInItsMiddleIsOver()
    {
        SoundClip clip = Tone(0.1f);
        clip.Prepare();
        PlayingSound playing = Sound.Play(clip, loops: PlayingSound.Forever);
        RecordFor(0.25f);
        Assert.False(playing.IsOver);
        playing.Loops = 0;
        RecordFor(0.02f);
        Assert.True(playing.IsOver);
    }

    [Fact]
    public void FadesTakeTheirTimeAndNothingClicks()
    {
        PlayingSound old = Music.Play(Tone(3f));
        float[] begin = RecordFor(0.5f);
        PlayingSound next = Music.Play(Tone(3f), fadeIn: 0.4f, fadeOut: 0.2f);
        Assert.Same(next, Music.Current);
        float[] crossing = RecordFor(0.18f);
        Assert.False(old.IsOver);
        float[] after = RecordFor(0.3f);
        Assert.True(old.IsOver);
        Music.Stop();
        Assert.True(next.IsOver);
        float[] end = RecordFor(0.1f);
        float[] all = [.. begin, .. crossing, .. after, .. end];
        for (int i = 2; i < all.Length; i++)
            Assert.True(MathF.Abs(all[i] - all[i - 2]) < 0.05f, $"a step at {i / 2}");
        Assert.Equal(0f, end[^1]);
    }

    [Fact]
    public void WhatWaitsForAStoppedSoundIsOverToo()
    {
        Music.Play(Tone(3f));
        PlayingSound next = Music.PlayAfter(Tone(3f));
        Frame(FrameSeconds);
        Music.Stop(0.1f);
        Frame(FrameSeconds);
        Assert.True(next.IsOver);
        Assert.Null(Music.Current);
        Assert.Equal(0.1f, FrameSeconds + SecondsUntil(() => !Sound.All.Any()), FrameSeconds);
    }

    [Fact]
    public void APausedSoundStandsStillAndPlaysOnFromWhereItWasPut()
    {
        PlayingSound playing = Sound.Play(Tone(1f));
        Frame(FrameSeconds);
        playing.Pause();
        SecondsUntil(() => playing.IsPaused);
        PassFrames(20);
        Assert.Equal(2 * FrameSeconds, playing.Position, 0.001f);
        playing.Position = 0.8f;
        playing.Resume();
        Assert.Equal(0.2f, SecondsUntil(() => playing.IsOver), FrameSeconds);
        World.Pause(true);
        PlayingSound late = Sound.Play(Tone(0.1f));
        PassFrames(20);
        Assert.Equal(0f, late.Position);
    }

    [Fact]
    public void ALostDeviceHoldsNobodyUp()
    {
        PlayingSound playing = Sound.Play(Tone(2.5f));
        RecordFor(0.5f);
        Assert.InRange(playing.Position, 0.4f, 0.51f);
        Assert.InRange(SecondsUntil(() => playing.IsOver), 2f, 2.7f);
    }

    [Fact]
    public void ADamagedSoundIsReportedAndSilent()
    {
        PlayingSound damaged = Sound.Play(new SoundClip("damaged", new ClipInfo(Mixer.Rate, 4800, []), () => [1, 2, 3]));
        while (!damaged.IsOver)
            PlayFrame();
        Assert.StartsWith("damaged: ", Assert.Single(TakeErrors()), StringComparison.Ordinal);
    }

    [Fact]
    public void TheDeviceAllocatesNothingAndNeitherDoesAFrame()
    {
        PlayingSound playing = Music.Play(Tone(2.5f));
        playing.Pitch = 1.01f;
        playing.Filter = new Reverb();
        Sound.Play(Tone(0.5f), loops: PlayingSound.Forever).Filter = new Echo();
        RecordFor(1f);
        Assert.Equal(0, Allocated.By(() =>
        {
            for (int i = 0; i < 20; i++)
            {
                World.Mixer.Fill(_buffer);
                Frame(FrameSeconds);
            }
        }));
    }

    private void PassFrames(int count)
    {
        for (int i = 0; i < count; i++)
            Frame(FrameSeconds);
    }

    /// <summary>One frame with a sound device.</summary>
    private void PlayFrame()
    {
        World.Mixer.Fill(_buffer);
        Frame(FrameSeconds);
    }

    /// <summary>Here the device is faster than any decoder. The silence that it gets meanwhile is left out.</summary>
    private float[] RecordFor(float seconds)
    {
        var samples = new List<float>();
        while (samples.Count < seconds * 2 * Mixer.Rate)
        {
            PlayFrame();
            if (_buffer.AsSpan().ContainsAnyExcept(0f) || !Sound.All.Any())
                samples.AddRange(_buffer);
        }
        return [.. samples];
    }

    private float[] RecordUntilOver()
    {
        var samples = new List<float>();
        do
        {
            PlayFrame();
            if (_buffer.AsSpan().ContainsAnyExcept(0f))
                samples.AddRange(_buffer);
        }
        while (Sound.All.Any());
        return [.. samples];
    }

    private float SecondsUntil(Func<bool> isOver)
    {
        double begin = Clock.UnscaledTime;
        while (!isOver())
            Frame(FrameSeconds);
        return (float)(Clock.UnscaledTime - begin);
    }

    /// <summary>A whole number of waves, so that it can be repeated without a jump.</summary>
    private SoundClip Tone(float seconds)
    {
        int frames = (int)(seconds * Mixer.Rate);
        return new SoundClip("tone", new ClipInfo(Mixer.Rate, frames, []), () =>
        {
            Interlocked.Increment(ref _readFiles);
            float[] channel = [.. Enumerable.Range(0, frames).Select(Wave)];
            return OggWriter.Write([channel, channel], repeats: true);
        });
    }

    private static float Wave(int frame) => 0.7f * MathF.Sin(frame * MathF.Tau / 480f);

    private sealed class BrokenFilter : AudioFilter
    {
        public override float TailSeconds => 0f;

        public override void Process(Span<float> frames) => throw new InvalidOperationException("mould");
    }
}
