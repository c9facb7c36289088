using System.Globalization;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const decimal FullHealth = 1.0m;

    /// <summary>The remaining lamp oil in an interrogation. It can become negative.</summary>
    private decimal _health = FullHealth;

    /// <summary>The cost of the next wrong answer.</summary>
    private decimal _nextDamage;

    /// <summary>True if the current block has already changed the health, which it can do only once.</summary>
    private bool _hasHealthChanged;

    private ProgressBar HealthBar => SceneManager.SceneObjects.goHealthBar;

    /// <summary>Returns whether any health is left.</summary>
    public bool SetHealthPointDiff(decimal damage, bool isSmooth)
    {
        if (_hasHealthChanged)
            return true;
        _hasHealthChanged = true;
        _health -= damage;
        HealthBar.SetProgress((float)_health, isSmooth);
        return _health > 0m;
    }

    /// <summary>Shows what would remain after a wrong answer.</summary>
    public void SetHealthPointOverlay() => HealthBar.SetOverlayProgress((float)(_health - _nextDamage));

    public void SetHealthClear() => HealthBar.SetOverlayProgress((float)_health);

    /// <summary>If nothing was left, the next interrogation starts with a full lamp.</summary>
    private void RefillEmptyLamp()
    {
        if (_health <= 0m)
            _health = FullHealth;
    }

    private static string HealthKey(string stage) => $"string_jinmon_{stage}";

    private void ReadDamage(string damage)
    {
        if (damage == "")
            return;
        if (decimal.TryParse(damage, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal value))
            _nextDamage = value;
        else
            Fault($"The damage \"{damage}\" is not a number.");
        SetHealthPointOverlay();
    }

    /// <summary>Reads the cost from the row, and deducts it if the effect of the row is "miss". Returns true if nothing is left then.</summary>
    private bool IsLostBy(GameCSVData row)
    {
        ReadDamage(row.Index_Damage);
        return row.Index_displayEffect == Miss && !SetHealthPointDiff(_nextDamage, isSmooth: true);
    }

    /// <summary>Plays the block for a lost interrogation. Without one, the stage ends with its bad ending.</summary>
    private void Lose()
    {
        if (CheckTagIsExisted("teiji_gameover"))
            StartTalkWithTag("teiji_gameover");
        else
            EndGame(EndGameType.BadEnd);
    }
}
