using Game.App;
using Game.Framework.Util;

namespace Game.MiniGame;

public sealed partial class TapJobGame_MainUI
{
    private Node? _closetBack;
    private Node? _closet;

    /// <summary>Opens the wardrobe over the whole room. Work goes on behind it.</summary>
    [FromContent]
    public void Btn_closet_Click()
    {
        if (isShowFullViewMenu || AppScene.HeaderMng is not { } header)
            return;
        header.Animation_MoveCoinDestroy();
        isShowFullViewMenu = true;
        header.SetHeaderTitleWorks(SceneManager.CSV_UI["tapjob_header_closet"], SceneManager.CSV_UI["tapjob_header_closet_sub"]);
        _closetBack = SceneManager.Create_MiniGameBackground("works_bg_common", isBackground: false);
        _closet = SceneManager.Create_MiniGameUIPopup("mg_assets", "MiniGame/mg_assets/TemplateCloset/ClosetController");
        ShowRoom(false);
        header.AddBackAction = CloseCloset;
        if (_closet?.Get<Closet_ScrollerController>() is not { } controller)
            return;
        controller.SubmitSkinAction = WearSkin;
        controller.SubmitBackgroundAction = MoveIntoRoom;
    }

    public void CloseCloset()
    {
        if (!isShowFullViewMenu)
            return;
        UITools.Destroy(_closetBack);
        UITools.Destroy(_closet);
        isShowFullViewMenu = false;
        ShowRoom(true);
        SetHeader();
    }

    /// <summary>Hides the room without stopping it.</summary>
    private void ShowRoom(bool isShown)
    {
        Node?[] parts = [GC_TapJobMainMng.TapGameMainObj, GC_TapJobMainMng.TapGameUIObj, GC_TapJobMainMng.MyRoomBackground];
        foreach (Node? part in parts)
        {
            if (!part.Exists())
                continue;
            Group group = part.GetOrAdd<Group>();
            (group.Alpha, group.BlocksTaps) = (isShown ? 1f : 0f, isShown);
        }
    }

    private void WearSkin()
    {
        string skin = TapJobGame_MainManager.SelectSkinID;
        SceneManager.SkinGetAnimation(isSkinGet: false, skin, closeAction: null, isClosePopup: true);
        GC_TapJobMainMng.SpineCharacter_Manual.Spine_SetSkin(skin);
        GC_TapJobMainMng.UpdateSkinTalk();
        GC_TapJobMainMng.SaveMyRoomStatus();
    }

    private void MoveIntoRoom()
    {
        string room = TapJobGame_MainManager.SelectRoomID;
        GC_TapJobMainMng.MyRoomBackground_Create(room);
        ShowRoom(false);
        if (!GC_TapJobMainMng.isAutoMode)
            GC_TapJobMainMng.PlayWorkBgm();
        SceneManager.RoomChangeAnimation(room, closeAction: null, isClosePopup: true);
        if (GC_TapJobMainMng.isAutoMode)
            GC_TapJobMainMng.SaboriAnimation_Create(room);
        GC_TapJobMainMng.SaveMyRoomStatus();
        GC_Trash.Init_CreateTrash();
        GC_CharacterMove.SetMoveArea();
        GC_CharacterMove.InitCharacterPostion();
    }
}
