namespace Game.Title;

/// <summary>The accounts that a save can follow, one button for each, which is named after the linkage type; a body of the common window.</summary>
public sealed class Popup_DataLinkage : Component
{
    private ThirdPartyLoginManager __ThirdPartyLoginManager = null!;

    [FromContent]
    public void DataLinkageDescription(string type) => __ThirdPartyLoginManager.DataLinkageDescription(type);

    protected override void OnCreated()
    {
        __ThirdPartyLoginManager = Tree.Tagged(nameof(ThirdPartyLoginManager))!.Get<ThirdPartyLoginManager>()!;
        foreach (AccountButton button in Node.GetAllBelow<AccountButton>())
            button.Account = __ThirdPartyLoginManager.Words(button.Node.Name);
    }
}
