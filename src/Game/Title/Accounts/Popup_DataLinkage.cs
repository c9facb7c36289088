namespace Game.Title;

/// <summary>The body of a popup that lists the accounts to which a save can be linked. The buttons are named after the linkage types.</summary>
public sealed class Popup_DataLinkage : Component
{
    [FromContent]
    public void DataLinkageDescription(string type) => ThirdPartyLoginManager.Current?.DataLinkageDescription(type);

    protected override void OnCreated()
    {
        foreach (AccountButton button in Node.GetAllBelow<AccountButton>())
            button.Account = ThirdPartyLoginManager.Current?.Words(button.Node.Name) ?? button.Node.Name;
    }
}
