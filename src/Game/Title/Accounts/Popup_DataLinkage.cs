namespace Game.Title;

/// <summary>The accounts that a save can follow, one button for each, which is named after the linkage type; a body of the common window.</summary>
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
