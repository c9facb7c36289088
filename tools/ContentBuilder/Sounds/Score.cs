namespace ContentBuilder;

/// <summary>A sound that is to be made: every note with its moment, and the place in which they are played.</summary>
/// <param name="Loops">It is a loop.</param>
/// <param name="Level">Its loudness in decibels; 0 is the maximum.</param>
/// <param name="RoomShare">The level of the reverb, beside the notes.</param>
/// <param name="RoomSeconds">Duration of the reverb.</param>
internal sealed record Score(string Name, List<Note> Notes, float Seconds, bool Loops, float Level, float RoomShare, float RoomSeconds);

/// <param name="Hz">Its pitch; it slides to <paramref name="EndHz"/> while it sounds.</param>
/// <param name="Strength">1 is played as usual.</param>
internal readonly record struct Note(Instrument Instrument, float Begin, float Seconds, float Hz, float EndHz, float Strength);

/// <summary>Its samples, and how loud each ear hears them.</summary>
internal readonly record struct PlayedNote(float Begin, float[] Left, float[] Right, float LeftVolume, float RightVolume);
