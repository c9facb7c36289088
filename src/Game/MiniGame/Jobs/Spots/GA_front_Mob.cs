using Game.App;

namespace Game.MiniGame;

/// <summary>A guest before the desk in the foyer. Where he walks is part of his clips.</summary>
public sealed class GA_front_Mob : ExtendedBehaviour<SM_MiniGame>
{
    private const float PatienceSeconds = 3f;

    // Set by the template
    public GA_front front_Mng = null!;
    public Puppet skaMob = null!;
    public Puppet skaNeko = null!;
    public Puppet skaManager = null!;
    public bool bMan;

    private int iMobPlaceNo;

    /// <summary>小滿 has time for him, or else 大暑.</summary>
    private bool bNekoAndMobNow = true;

    // He stands before one of them, who means him by all that is done now
    private bool bNekoEvent;
    private bool bManagerEvent;

    /// <summary>Through those who wait, to his place or to the desk.</summary>
    public bool IsWalking { get; private set; }

    /// <summary>He will soon have his key from 大暑, and leave across the way to 小滿.</summary>
    public bool IsAboutToCross { get; private set; }

    private string Staff => bNekoAndMobNow ? "neko" : "manager";

    /// <summary>Walks in, and waits at one of six places until somebody has time.</summary>
    public void Come(int place)
    {
        iMobPlaceNo = place;
        IsWalking = true;
        Play($"front1_{place}", then: () =>
        {
            IsWalking = false;
            GoToDesk();
        });
    }

    protected override void OnCreated()
    {
        skaMob.Told += (_, told) => Tell(told.Name);
        skaNeko.Told += (_, told) => Answer(bNekoEvent, told.Name);
        skaManager.Told += (_, told) => Answer(bManagerEvent, told.Name);
    }

    private void GoToDesk()
    {
        bNekoAndMobNow = front_Mng.bNeko_OK && front_Mng.IsWayFree(toNeko: true);
        if (!bNekoAndMobNow && !(front_Mng.bManager_OK && front_Mng.IsWayFree(toNeko: false)))
        {
            Play($"front2_{iMobPlaceNo}", mixSeconds: 0.2f);
            Wait(PatienceSeconds, GoToDesk);
            return;
        }
        IsWalking = true;
        if (bNekoAndMobNow)
            front_Mng.bNeko_OK = false;
        else
            front_Mng.bManager_OK = false;
        front_Mng.LeavePlace(iMobPlaceNo);
        Play($"front3_{Staff}{iMobPlaceNo}");
    }

    /// <summary>What he does makes whoever serves him do the next thing.</summary>
    private void Tell(string name)
    {
        Puppet staff = bNekoAndMobNow ? skaNeko : skaManager;
        switch (name)
        {
            case "start":
                IsWalking = false;
                (bNekoEvent, bManagerEvent) = (bNekoAndMobNow, !bNekoAndMobNow);
                staff.Play("front1", loops: false);
                break;
            case "sign_end":
                staff.Play("front2", loops: false);
                break;
            case "end":
                IsAboutToCross = false;
                staff.Play("front3", loops: false);
                staff.Then("stop", loops: true);
                break;
        }
    }

    /// <summary>And the other way round.</summary>
    private void Answer(bool isMeant, string name)
    {
        if (isMeant && name == "sign")
        {
            IsAboutToCross = !bNekoAndMobNow;
            Play($"front4_{Staff}");
        }
        else if (isMeant && name == "key")
        {
            Play($"front5_{Staff}", then: Leave);
        }
    }

    /// <summary>To his cabin. Whoever has served him has time again.</summary>
    private void Leave()
    {
        skaMob.Play("empty", mixSeconds: 0f);
        front_Mng.Leave(this);
        if (bNekoEvent)
            front_Mng.bNeko_OK = true;
        else
            front_Mng.bManager_OK = true;
        (bNekoEvent, bManagerEvent) = (false, false);
    }

    private void Play(string clip, Action? then = null, float mixSeconds = 0f)
    {
        PuppetEntry? entry = skaMob.Play($"mob_{(bMan ? "man" : "women")}_{clip}", loops: false, mixSeconds: mixSeconds);
        if (then is not null)
            entry?.Completed += _ => then();
    }
}
