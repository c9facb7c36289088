namespace Game.App;

/// <summary>The scenes. The name of each member is also that of its scene.</summary>
public enum SceneName
{
    None = 0,
    Title = 1,
    Home = 2,
    MiniGame = 3,
    StoryGame = 4,
    StorySelect = 5,
    Shop = 6,
    Menu = 7,
    Mission = 8,
    GameOver = 9,
    Gallery = 10,
    Gacha = 11,
    Atelier = 12,
    Load = 13,
    InitApp = 14,
    StageClear = 15,
    StaffScroll = 16,
    StaffScroll_MainStory = 17,
    CampaignBonus = 18,
    Sample = 19,
}
