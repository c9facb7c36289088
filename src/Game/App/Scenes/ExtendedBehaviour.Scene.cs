using System.Collections;
using Game.Framework;

namespace Game.App;

public abstract partial class ExtendedBehaviour
{
    public static void ShowNowLoadingView(float fadeTime)
    {
        AppScene.instance?.ShowNowLoadingView(background: false);
        if (AppManager.instance is not null)
            GC_Fade.FadeOutBlack(fadeTime);
    }

    public static void HideNowLoadingView(float fadeTime)
    {
        AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
        if (AppManager.instance is not null)
            GC_Fade.FadeInBlack(fadeTime);
    }

    public static void ShowConnectingView(bool show, bool blurOnePlay)
    {
        if (show)
            AppScene.instance?.ShowConnectingView(background: blurOnePlay, black: true);
        else
            AppScene.instance?.HideLoadingAndConnectingView(destroy: true);
    }

    /// <summary>Loads the common sheets, those that the loading scene has listed, and these. Then it calls the action.</summary>
    public void TextLoaderCaches(Action? action, (string Tag, string Sheet)[] cachesData) => Run(CacheSheets(action, cachesData));

    protected static IEnumerator CacheSheets(Action? action, (string Tag, string Sheet)[] cachesData)
    {
        yield return GlobalGameSetting._LoadCommonResources();
        yield return GlobalGameSetting._LoadSceneSOResources();
        yield return Waits.For(done => TextLoader.Caches(cachesData, done));
        GlobalText.InitDictionary_DictText_Commons();
        action?.Invoke();
    }
}
