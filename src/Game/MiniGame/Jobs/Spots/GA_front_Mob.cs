using Game.App;

namespace Game.MiniGame;

/// <summary>A guest at the reception. His movements across the room are part of his clips.</summary>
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

    /// <summary>True if 小滿 serves him, false for 大暑.</summary>
    private bool _goesToNeko = true;

    // True while one of them serves him: events of that person are meant for him
    private bool _isBeforeNeko;
    private bool _isBeforeManager;

    /// <summary>True while he walks to his position or to the desk.</summary>
    public bool IsWalking { get; private set; }

    /// <summary>True when 大暑 is about to give him his key, after which he crosses the way to 小滿.</summary>
    public bool IsAboutToCross { get; private set; }

    private string Staff => _goesToNeko ? "neko" : "manager";

    /// <summary>Enters and waits at one of six positions until somebody is free.</summary>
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
        skaMob.EventFired += (_, fired) => OnOwnEvent(fired.Name);
        skaNeko.EventFired += (_, fired) => OnStaffEvent(_isBeforeNeko, fired.Name);
        skaManager.EventFired += (_, fired) => OnStaffEvent(_isBeforeManager, fired.Name);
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

    /// <summary>Events of his clips start the next clip of whoever serves him.</summary>
    private void OnOwnEvent(string name)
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

    /// <summary>Events of whoever serves him start his next clip.</summary>
    private void OnStaffEvent(bool isMeant, string name)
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

    /// <summary>Goes to his cabin, and frees whoever has served him.</summary>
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
