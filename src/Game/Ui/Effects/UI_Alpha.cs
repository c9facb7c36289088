using System.Collections;

namespace Game.Ui;

/// <summary>Fades a picture in equal steps, one per frame, and sends a message at the end. Alpha goes from 0 to 255.</summary>
public sealed partial class UI_Alpha : Component
{
    private const float StepOfValue = 0.5f;

    public Image ui_img = null!;                    // set by the scene file
    public bool AutoPlay;
    public byte From;
    public byte To;

    /// <summary>Alpha changes by half of this value per frame.</summary>
    public int fadeValue = 5;

    /// <summary>Receives the message at the end.</summary>
    public Node? goTarget;
    public string stFunctionName = "";
    public bool EndDestroyFlg;

    /// <summary>A fade changes only its alpha.</summary>
    public Color Color32RGBA { set => ui_img.Color = value; }

    public byte Color32Alpha { set => ui_img.Alpha = value / 255f; }

    [FromContent]
    public void MoveAlpha()
    {
        UI_EffectCanvas.Instance?.setActivS(false);
        if (From == To)
            return;
        Node.Active = true;
        StopRoutines();
        Run(Fade());
    }

    protected override void OnStart()
    {
        if (AutoPlay)
            MoveAlpha();
    }

    private IEnumerator Fade()
    {
        float step = fadeValue * StepOfValue;
        for (float alpha = 0f; alpha < To && From < To; alpha += step)          // a fade in always starts at 0
        {
            Color32Alpha = (byte)alpha;
            yield return null;
        }
        for (float alpha = From; alpha > To; alpha -= step)
        {
            Color32Alpha = (byte)alpha;
            yield return null;
        }
        Color32Alpha = To;
        if (To == 0)
            Node.Active = false;
        EndEvent();
    }

    private void EndEvent()
    {
        if (goTarget.Exists() && stFunctionName != "")
            goTarget.Send(stFunctionName);
        if (EndDestroyFlg)
            Node.Destroy();
    }
}
