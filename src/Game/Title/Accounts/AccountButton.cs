namespace Game.Title;

/// <summary>A button for an account.</summary>
public sealed class AccountButton : Component
{
    // Set by the template
    public Text Name = null!;
    public Text Letter = null!;

    public string Account
    {
        set
        {
            Name.Value = value;
            Letter.Value = value[..1];
        }
    }
}
