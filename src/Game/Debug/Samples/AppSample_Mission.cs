using Game.App;
using Game.Engagement;

namespace Game.Debug;

/// <summary>Counts something for the missions; ignored if no mission needs it.</summary>
public sealed class AppSample_Mission : ExtendedBehaviour<SM_AppSamle>
{
    private static readonly (enumMissionPlace Place, int Count)[] Counts =
    [
        (enumMissionPlace.Assist, 1), (enumMissionPlace.CallBell, 1), (enumMissionPlace.Fever, 1), (enumMissionPlace.Garbage, 10), (enumMissionPlace.GarbageBox, 1),
        (enumMissionPlace.Gacha, 10), (enumMissionPlace.GachaBox, 1), (enumMissionPlace.Background, 1), (enumMissionPlace.Costume, 1),
        (enumMissionPlace.ExchangeItem_Store, 1), (enumMissionPlace.Roulette, 1), (enumMissionPlace.HomeCharacter, 1), (enumMissionPlace.UseGingeraleCandy, 1),
        (enumMissionPlace.UseSkipTicket, 1),
    ];

    [FromContent]
    public void Sample_AddMissionCount()
    {
        foreach ((enumMissionPlace place, int count) in Counts)
            MissionManager.AddMissionCount(place, count, sync: true);
    }
}
