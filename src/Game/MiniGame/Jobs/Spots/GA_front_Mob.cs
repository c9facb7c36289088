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

    private int _place;

    /// <summary>小滿 has time for him, or else 大暑.</summary>
    private bool _goesToNeko = true;

    // He stands before one of them, who means him by all that is done now
    private bool _isBeforeNeko;
    private bool _isBeforeManager;

    /// <summary>Through those who wait, to his place or to the desk.</summary>
    public bool IsWalking { get; private set; }

    /// <summary>He will soon have his key from 大暑, and leave across the way to 小滿.</summary>
    public bool IsAboutToCross { get; private set; }

    private string Staff => _goesToNeko ? "neko" : "manager";

    /// <summary>Walks in, and waits at one of six places until somebody has time.</summary>
    public void Come(int place)
    {
        _place = place;
        IsWalking = true;
        Play($"front1_{place}", then: () =>
        {
            IsWalking = false;
            GoToDesk();
        });
    }

    protected override void OnCreated()
    {
        skaMob.EventFired += (_, told) => Tell(told.Name);
        skaNeko.EventFired += (_, told) => Answer(_isBeforeNeko, told.Name);
        skaManager.EventFired += (_, told) => Answer(_isBeforeManager, told.Name);
    }

    private void GoToDesk()
    {
        _goesToNeko = front_Mng.bNeko_OK && front_Mng.IsWayFree(toNeko: true);
        if (!_goesToNeko && !(front_Mng.bManager_OK && front_Mng.IsWayFree(toNeko: false)))
        {
            Play($"front2_{_place}", mixSeconds: 0.2f);
            Wait(PatienceSeconds, GoToDesk);
            return;
        }
        IsWalking = true;
        if (_goesToNeko)
            front_Mng.bNeko_OK = false;
        else
            front_Mng.bManager_OK = false;
        front_Mng.LeavePlace(_place);
        Play($"front3_{Staff}{_place}");
    }

    /// <summary>What he does makes whoever serves him do the next thing.</summary>
    private void Tell(string name)
    {
        Puppet staff = _goesToNeko ? skaNeko : skaManager;
        switch (name)
        {
            case "start":
                IsWalking = false;
                (_isBeforeNeko, _isBeforeManager) = (_goesToNeko, !_goesToNeko);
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
            IsAboutToCross = !_goesToNeko;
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
        if (_isBeforeNeko)
            front_Mng.bNeko_OK = true;
        else
            front_Mng.bManager_OK = true;
        (_isBeforeNeko, _isBeforeManager) = (false, false);
    }

    private void Play(string clip, Action? then = null, float mixSeconds = 0f)
    {
        PuppetEntry? entry = skaMob.Play($"mob_{(bMan ? "man" : "women")}_{clip}", loops: false, mixSeconds: mixSeconds);
        if (then is not null)
            entry?.Completed += _ => then();
    }
}
