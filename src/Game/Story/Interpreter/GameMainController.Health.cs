using System.Globalization;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const decimal FullHealth = 1.0m;

    /// <summary>What is left in an interrogation. It may fall below nothing.</summary>
    private decimal _health = FullHealth;

    /// <summary>What the next miss costs.</summary>
    private decimal _nextDamage;

    /// <summary>A block can change the health only once; its end resets this.</summary>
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

    /// <summary>Shows what would be left after a miss.</summary>
    public void SetHealthPointOverlay() => HealthBar.SetOverlayProgress((float)(_health - _nextDamage));

    public void SetHealthClear() => HealthBar.SetOverlayProgress((float)_health);

    /// <summary>An interrogation that begins anew after all was lost begins with a full lamp.</summary>
    private void RefillEmptyLamp()
    {
        if (_health <= 0m)
            _health = FullHealth;
    }

    private static string HealthKey(string stage) => $"string_jinmon_{stage}";

    private void Announce(string damage)
    {
        if (damage == "")
            return;
        if (decimal.TryParse(damage, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal value))
            _nextDamage = value;
        else
            Fault($"\"{damage}\" is no damage.");
        SetHealthPointOverlay();
    }

    /// <summary>Takes what the row costs.</summary>
    private bool IsLostBy(GameCSVData row)
    {
        Announce(row.Index_Damage);
        return row.Index_displayEffect == Miss && !SetHealthPointDiff(_nextDamage, isSmooth: true);
    }

    /// <summary>There is a block for that, or else the stage ends badly.</summary>
    private void Lose()
    {
        if (CheckTagIsExisted("teiji_gameover"))
            StartTalkWithTag("teiji_gameover");
        else
            EndGame(EndGameType.BadEnd);
    }
}
