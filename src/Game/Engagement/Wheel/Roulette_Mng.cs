namespace Game.Engagement;

public sealed class Roulette_Mng
{
    /// <summary>A prize. The first letter of its index is the set to which it belongs.</summary>
    public sealed class RewardListValue
    {
        public string Index = "";
        public string Reward_Item = "";
        public string Reward_Value = "";

        /// <summary>How many of the lots are its own.</summary>
        public string Reward_Chance = "";
    }
}
