using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The end of the job that the player is watching: a whistle blows, and then the wages are shown.</summary>
public sealed partial class TimeJobGame_PlayingSpot
{
    /// <summary>Requests the time again after a failure.</summary>
    [FromContent]
    public void Btn_FinishAssistAnim_Click() => ShowFinishAnimation();

    private void JobEnd()
    {
        Btn_stop.Active = ItemUseAnim_Btn.Node.Active = false;
        if (GC_PopupController.isHavePopupShowing)
            GC_PopupController.PopupClose(isAll: true, ShowFinishAnimation);
        else
            ShowFinishAnimation();
    }

    private void ShowFinishAnimation()
    {
        AppScene.HeaderMng?.ClosePopup_HomeMenu();
        Btn_Finish.Node.Active = true;                  // until the time is known
        CheckInternetAndNTPtime(time =>
        {
            if (time is not { } now || _job is not { } job)
                return;
            Btn_Finish.Node.Active = false;
            if (now < _times.EndTime)
                Shifts.MoveUp(now);
            _job = null;
            if (Shifts.At(job.PPKeyIndex) is not { } saved)
            {
                OnDestroyEvent();                       // it was paid on another device
                PlayMusic();
                return;
            }
            GC_Result.Show(saved, OnDestroyEvent, FinishAssistAnim);
        });
    }

    private void FinishAssistAnim(Action fadeIn, Action fadeOpen)
    {
        Node popup = GC_PopupController.ShowCustomPopup("Finish_Transition", playSound: false);
        GC_PopupController.PopupOverlayEnable(overlay: false, blur: false);         // the room behind it keeps moving
        popup.Stretch();
        FinishAssistAnim whistle = popup.Part<FinishAssistAnim>("FinishAssistAnim");
        whistle.FadeInAction = () =>
        {
            OnDisableEvent();
            AudioExtentions.Play(TimeJobGame_MainManager.Music);
            fadeIn();
        };
        whistle.FadeOpenAction = () =>
        {
            GC_PopupController.CustomPopup_OverlayDestroy();
            fadeOpen();
        };
        whistle.setAnimation();
    }
}
