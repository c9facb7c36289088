using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>The story scene with its whole cast, but without a stage.</summary>
internal static class StoryScene
{
    public static SM_StoryGame Create()
    {
        Node panels = new Node("Panels").AddToScene();
        Node canvas = Tree.Find("CanvasUI")!;
        Node jinmon = Child("JinmonUI", canvas);
        Node bar = Child("Bar", jinmon);
        Child("ProgressMiddle", bar).Add<Image>();
        Child("ProgressForeground", bar).Add<Image>();
        Node talk = Child("TalkUI", canvas);
        Node manager = new("SceneManager") { Tag = GlobalData.Tag_SceneManager };
        manager.Add<SceneMainObject>();
        manager.Add<GameMainController>(story =>
        {
            story._TalkUI = talk.Add<TalkUIController>();
            story._SearchUI = Child("Search", canvas);
            story._QuestionMenuUI = Child("Question", canvas);
            story._QuestionMenuUI.Add<GameQuestionController>();
            story._ZinmonUI = jinmon;
            story._ButtonMenu = Child("Menu", canvas);
            story._ButtonConfig = Child("Config", canvas);
            story._HintBtn = Child("Hint", canvas);
        });
        SM_StoryGame scene = manager.Add<SM_StoryGame>(it =>
        {
            it.SceneObject = manager.Get<SceneMainObject>()!;
            it.MainController = manager.Get<GameMainController>()!;
            it.SaveController = manager.Add<GameAutoSaveController>();
            it.SoundController = manager.Add<GameSoundController>();
            it.StillController = manager.Add<GameStillController>(stills => stills.BlackPanel = Child("Black", panels));
            it.EffectController = manager.Add<GameEffectController>();
            it.CharacterStandingController = manager.Add<GameCharacterStandingController>(people => people.Panel_SubCharacter = Child("People", panels));
            it.BackgroundController = manager.Add<GameBackgroundController>();
            it.ItemsController = manager.Add<GameItemsController>();
            it.SearchUIController_ = manager.Add<SearchUIController>();
            it.InGamePopupController = manager.Add<StoryPopupController>();
            it.TalkMenuController = manager.Add<GameTalkMenuController>();
            it.EndGameController_ = manager.Add<EndGameController>();
            it.SceneObjects = manager.Add<SceneObjects>(objects =>
            {
                objects.goOverlay = Child("Overlay", panels);
                objects.goHealthBar = bar.Add<ProgressBar>();
            });
        });
        manager.AddToScene();
        return scene;
    }

    private static Node Child(string name, Node parent) => new(name) { Parent = parent };
}
