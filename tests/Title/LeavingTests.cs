using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Title;

namespace Tests;

/// <summary>A player who deletes his account.</summary>
public sealed class LeavingTests : GameOnServers
{
    private static PopUpManager? Window => AppScene.Popup!.GetShowPopupObjct()?.Get<PopUpManager>();

    [Fact]
    public void ADeletedAccountIsGoneOnTheServersAndHereButNotInTheBackup()
    {
        string player = NewPlayer();
        PPManager.SetInt(PPKey.int_Sample_Data, 5);
        PPManager.Es3CreateBackup(isOverwrite: true);
        PopUp_DeleteAccount leaving = Open();
        leaving.OnClickYesBtn();
        Assert.Null(Window);                            // without his consent, the last question does not come
        Confirm(leaving);
        Until(() => PPManager.Keys.Count < 5 && Window is { CanBeClosed: true });
        Assert.Equal(("", 5), (AWS_APIManager.GetUserID(), PPManager.BackupValue(PPKey.int_Sample_Data)?.Int));
        PPManager.SetString(PPKey.string_USER_ID, player);
        Assert.NotEqual("", Play<UserData>(Backend.GetUserAllData)!.deletedAt);
        PPManager.ClearStore();
        Until(() => Window!.Node.Get<Group>()!.Interactable);
        Window!.PressCloseButton();
        Until(() => Device.Current.Requests.Contains("quit"));

        SwitchOn("first");
        Assert.Equal((0, 0), (PPManager.GetInt(PPKey.int_AppFlg_RulesOnUse), PPManager.GetInt(PPKey.int_Sample_Data)));
    }

    [Theory]
    [InlineData("update-user-deleted-at")]
    [InlineData("update-user-key-value-data")]
    public void WhatFailsOnTheWayLeavesThePlayerHere(string call)
    {
        string player = NewPlayer();
        Servers.SetFault(call, "fail");
        PopUp_DeleteAccount leaving = Open();
        Confirm(leaving);
        Until(() => Tree.All<Text>().Any(text => text.Value.Contains("話傳到一半斷了", StringComparison.Ordinal)));
        Assert.Equal(player, AWS_APIManager.GetUserID());
    }

    private PopUp_DeleteAccount Open()
    {
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && Tree.All<SM_Title>().Single().buttonAssetBundle.Node.Active && Taps.Enabled);
        Backend.isWriteKeyValue = true;
        Node popup = AppScene.Popup!.ShowCustomPopup("PopUp_DeleteAccount");
        PopUp_DeleteAccount leaving = popup.Get<PopUp_DeleteAccount>()!;
        leaving.Init(popup);
        Wait(0.3);
        return leaving;
    }

    private void Confirm(PopUp_DeleteAccount leaving)
    {
        leaving.toggles[0].IsOn = true;
        leaving.OnClickYesBtn();
        Until(() => Window is { } window && window.Node.Get<Group>()!.Interactable);
        Window!.Btn_Click_Event((int)PopupBtnIndex.Btn1);
    }
}
