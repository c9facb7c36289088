namespace Game.Engagement;

/// <summary>What missions count.</summary>
public enum enumMissionPlace
{
    None = 0,
    Assist = 1,
    Background = 2,
    CallBell = 3,
    Costume = 4,
    ExchangeItem_Store = 5,
    Fever = 6,
    Gacha = 7,
    GachaBox = 8,
    Garbage = 9,
    Roulette = 10,
    Stage = 11,
    HomeCharacter = 12,
    GarbageBox = 13,
    UseGingeraleCandy = 14,
    UseSkipTicket = 15,
}
