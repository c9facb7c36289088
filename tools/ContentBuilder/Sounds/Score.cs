namespace ContentBuilder;

/// <summary>A sound to be rendered: all its notes with their times, and its reverb.</summary>
/// <param name="Loops">It is a loop.</param>
/// <param name="Level">Its loudness in decibels; 0 is the maximum.</param>
/// <param name="RoomShare">The level of the reverb, beside the notes.</param>
/// <param name="RoomSeconds">Duration of the reverb.</param>
internal sealed record Score(string Name, List<Note> Notes, float Seconds, bool Loops, float Level, float RoomShare, float RoomSeconds);

/// <param name="Hz">The pitch at the start; it slides to <paramref name="EndHz"/>.</param>
/// <param name="Strength">1 for a normal note.</param>
internal readonly record struct Note(Instrument Instrument, float Begin, float Seconds, float Hz, float EndHz, float Strength);

/// <summary>The samples of a note, and how loud they are on the left and on the right.</summary>
internal readonly record struct PlayedNote(float Begin, float[] Left, float[] Right, float LeftVolume, float RightVolume);
