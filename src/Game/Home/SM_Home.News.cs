using System.Collections;

namespace Game.Home;

/// <summary>The news.</summary>
public sealed partial class SM_Home
{
    public IEnumerator IEnumerator_GetNews()
    {
        GetNewsCallback?.Invoke();
        Buttoninfo.Interactable = true;
        yield break;
    }

    [FromContent]
    public void btn_info_click() => SayNotYet();
}
