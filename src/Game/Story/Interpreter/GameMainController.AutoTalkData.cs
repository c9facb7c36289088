namespace Game.Story;

public sealed partial class GameMainController
{
    public enum AutoTalkType
    {
        /// <summary>The player has just come to this place.</summary>
        MoveToBackground = 0,

        /// <summary>This close-up was just opened.</summary>
        MoveToZoom = 1,

        FlagYes = 2,

        /// <summary>This talk was played.</summary>
        EndTalk = 3,

        FlagNo = 4,

        /// <summary>The player is in this place.</summary>
        AtBackground = 5,
    }

    /// <summary>A talk that starts automatically when all of its conditions are true: "s5@lamp,foyer:atbg,door:no".</summary>
    public sealed class AutoTalkData
    {
        /// <summary>The words that can follow the ":". Without any, the flag must be set.</summary>
        internal static readonly Dictionary<string, AutoTalkType> Words = new(StringComparer.Ordinal)
        {
            ["talk"] = AutoTalkType.EndTalk,
            ["bg"] = AutoTalkType.MoveToBackground,
            ["atbg"] = AutoTalkType.AtBackground,
            ["zmbg"] = AutoTalkType.MoveToZoom,
            ["no"] = AutoTalkType.FlagNo,
        };

        /// <summary>True if it was played in this stage.</summary>
        public bool isDone { get; set; }

        public required string TalkTag { get; init; }

        public List<(AutoTalkType Type, string Text)> ListCondition { get; } = [(AutoTalkType.EndTalk, StoryFlag.Begun)];

        /// <summary>Returns null if the entry has no conditions.</summary>
        public static AutoTalkData? Read(string entry)
        {
            if (entry.Split('@') is not [var tag, var conditions, ..])
                return null;
            var talk = new AutoTalkData { TalkTag = tag };
            foreach (string condition in conditions.Split(','))
            {
                string[] parts = condition.Split(':');
                talk.ListCondition.Add((Words.GetValueOrDefault(parts.ElementAtOrDefault(1) ?? "", AutoTalkType.FlagYes), parts[0]));
            }
            return talk;
        }

        public bool IsReady(AutoTalkCheckType occasion, string background, string zoom, Func<string, bool> flag) =>
            ListCondition.TrueForAll(condition => condition.Type switch
            {
                AutoTalkType.MoveToBackground => occasion == AutoTalkCheckType.Background && background == condition.Text,
                AutoTalkType.MoveToZoom => occasion == AutoTalkCheckType.Zoom && zoom == condition.Text,
                AutoTalkType.AtBackground => background == condition.Text,
                AutoTalkType.FlagNo => !flag(condition.Text),
                _ => flag(condition.Text),
            });

        /// <summary>Finds words after a ":" that do not exist. The game ignores them.</summary>
        internal static IEnumerable<string> UnknownWords(string entry) =>
            entry.Split('@')[1].Split(',').SelectMany(condition => condition.Split(':').Skip(1)).Where(word => !Words.ContainsKey(word));
    }
}
