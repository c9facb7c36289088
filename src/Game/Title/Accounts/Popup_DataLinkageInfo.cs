using Game.Backend;

namespace Game.Title;

/// <summary>The body of a popup that shows whose save it is, and asks what to do with it.</summary>
public sealed class Popup_DataLinkageInfo : Component
{
    // Heights of the parts for different amounts of text
    private const float BelowTwoTexts = -30f;
    private const float AboveCaution = 111f;
    private const float BelowOneText = -83f;
    private const float BelowDislink = -51f;

    // Set by the template
    public Node _Info = null!;
    public Node _DislinkConfirm = null!;
    public Node _Bg = null!;
    public Node _LinkageConfirm = null!;
    public Node _NoData = null!;
    public Text _TextID = null!;
    public Text _TextDescription = null!;
    public Text _DataSaveText = null!;

    /// <summary>Must be set before the first frame.</summary>
    public string _LinkageType { get; set; } = "";

    private static string ServerId => AWS_APIManager.GetUserID();

    private static string? FoundId => CloudSaveManager._SyncUserID;

    /// <summary>Asks before this save is linked to the account, or replaced by the one that is linked to it.</summary>
    public void SetLinkageConfirm()
    {
        _Info.Active = false;
        _DislinkConfirm.Active = false;
        if (ServerId == "" && FoundId is null or "")
        {
            _Bg.Active = false;
            _NoData.Active = true;
            return;
        }
        bool isReplaced = ServerId != "" && FoundId is not null;
        SetHeight(_Bg, isReplaced ? BelowTwoTexts : BelowOneText);
        if (isReplaced)
            SetHeight(_LinkageConfirm, AboveCaution);
        _DataSaveText.Node.Active = isReplaced;
        _DataSaveText.Value = Words("DisLinkCaution");
        SetQuestion(_LinkageConfirm, FoundId is null ? "LinkageConfirm" : "LinkageConfirmOverwrite");
        _LinkageConfirm.Active = true;
    }

    /// <summary>Asks before a save is unlinked from the account. Tells the player if it is not the save that he plays on this device.</summary>
    public void SetDislinkConfirm()
    {
        _Info.Active = false;
        _DislinkConfirm.Active = true;
        SetHeight(_Bg, BelowDislink);
        if (ServerId != "" && ServerId != FoundId)
            SetQuestion(_DislinkConfirm, "DislinkConfirmPlayData");
    }

    protected override void OnStart()
    {
        string account = _LinkageType == AccountProviders.OpenIDConnect ? "Google" : Words(_LinkageType);
        _TextDescription.Value = Words("AlreadyLinked1").Replace("%a%", account, StringComparison.Ordinal);
        _TextID.Value = FoundId is null or "" ? ServerId : FoundId;
    }

    private static string Words(string key, string type = "") => ThirdPartyLoginManager.Current?.Words(key, type) ?? "";

    private static void SetHeight(Node part, float y) => part.LocalPosition = part.LocalPosition with { Y = y };

    private void SetQuestion(Node part, string key) => part.Part<Text>("Text_1").Value = Words(key, _LinkageType);
}
