using Game.App;
using Game.Gacha;
using Game.MiniGame;

namespace Game.Debug;

// They only mark a node of a developers' scene, and do nothing by themselves.

public sealed class DebugForceRankUp : Component;

public sealed class Debug_UserRank : TapJobGameAbstract
{
    public Slider? SliderRank;
    public Text? Text_Value;
    public Text? Text_ExpValue;
}

public sealed class MiniGameDebug : ExtendedBehaviour<SM_MiniGame>;

public sealed class MiniGameDebugBoard : ExtendedBehaviour<SM_MiniGame>;

public sealed class Gacha_Debug_Gauge : ExtendedBehaviour<SM_Gacha>;

public sealed class PopUp_StorySelectDebugController : ExtendedBehaviour;

public sealed class DevKeyboardShortcuts : ExtendedBehaviour;

public sealed class Debug_SceneLoad : ExtendedBehaviour<SceneBaseManager>;

public sealed class Debug_ViewInformation : Component;
