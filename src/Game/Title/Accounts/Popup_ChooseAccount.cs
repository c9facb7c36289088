namespace Game.Title;

/// <summary>Lists the player's accounts at a provider, with a button for each.</summary>
public sealed class Popup_ChooseAccount : Component
{
    public Node Pattern = null!;                            // set by the template

    public void Show(string[] names, Action<int> chosen)
    {
        for (int i = 0; i < names.Length; i++)
        {
            int account = i;
            Node button = Pattern.Copy(Node);
            button.Active = true;
            button.Get<AccountButton>()!.Account = names[i];
            button.Get<Button>()!.Clicked += () => chosen(account);
        }
    }
}
