using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Tests;

/// <summary>Small places in the story scene, created from maps.</summary>
public sealed class PlaceTests() : SmallPlacesTest(Maps, ("bg_spine/bg_spine/cat/cat.xml", "<node><puppet name=\"Cat\"/></node>"))
{
    private static readonly (string, string)[] Maps =
    [
        ("bg_room", """
            <properties><property name="right" value="bg_yard"/><property name="top" value="bg_pier"/><property name="move_anim" value="fade"/></properties>
            <imagelayer name="A"><image source="dot.png"/></imagelayer>
            <group name="G">
              <imagelayer name="B" offsetx="100" offsety="40"><image source="dot.png"/></imagelayer>
              <group name="H"><imagelayer name="C"><image source="../default/dot.png"/></imagelayer></group>
            </group>
            <imagelayer name="D" visible="0"><image source="dot.png"/></imagelayer>
            """),
        ("bg_yard", """
            <properties><property name="left" value="bg_room"/><property name="bgm" value="open@vol:0.3"/></properties>
            <imagelayer name="person"><image source="dot.png"/></imagelayer>
            <layer name="watches" visible="0"><properties>
              <property name="show_when" value="door:true&#10;seen:false"/><property name="auto_refresh" value=""/><property name="showed_set" value="seen"/><property name="tap_chara" value="person"/>
            </properties></layer>
            <layer name="once" visible="0"><properties><property name="show_when" value="door:true"/></properties></layer>
            <layer name="guest"><properties>
              <property name="spine" value="cat@sleep@loop"/><property name="effect" value="effects/Tap"/><property name="add_class" value="Sway"/>
            </properties></layer>
            <layer name="lid"><properties><property name="moves">once
              pivot 10,0
              turn 0:0 1:90</property></properties></layer>
            <layer name="boat"><properties><property name="moves">while gone
              once
              x 0:0 2:100</property></properties></layer>
            """),
        ("bg_pier", ""),
        ("bg_shed", "<properties><property name=\"bgm\" value=\"open@vol:0.5\"/></properties>"),
    ];

    private IEnumerable<string> Views => Scene.SceneObjects.goPanel_Background.Children.ToArray().Where(view => view.Active).Select(view => view.Name);

    [Fact]
    public void LayersLieAsInTheMap()
    {
        Show("bg_room");
        Assert.Equal([("A", 1), ("B", 3), ("C", 5), ("D", 8)],
            Places.CurrentBackground!.GetAllBelow<WorldSprite>(includeHidden: true).Select(picture => (picture.Node.Name, picture.Order!.Value)));
        Assert.Equal(Vector2.Zero, Places.FindInBackground("A")!.WorldPosition, Near);
        Assert.Equal(new Vector2(-1218f + 100f + 10f, 750f - 40f - 5f) * Scene.fMainScale, Places.FindInBackground("bg_room/G/B")!.WorldPosition, Near);
        Assert.Equal(1.142f, Scene.fMainScale, 0.001f);
        Assert.Null(Places.FindInBackground("bg_nowhere/A"));
    }

    [Fact]
    public void ALayerTurnsOnAPointOfTheMap()
    {
        Show("bg_yard");
        Pass(1.2f);
        Node lid = Places.FindInBackground("lid")!;
        Assert.Equal(new Vector2(10f, -10f), lid.LocalPosition, Near);
        Assert.Equal(90f, lid.Rotation, 0.001f);
    }

    [Fact]
    public void WhatMovesOnlyOnceWaitsBehindAPopup()
    {
        Show("bg_yard");
        Pass(0.5f);
        AppScene.Popup!.Ask("", "", "btn_close", "");
        Pass(3f);
        Node lid = Places.FindInBackground("lid")!;
        Assert.InRange(lid.Rotation, 40f, 80f);
        AppScene.Popup!.PopupClose(isAll: true);
        Pass(2f);
        Assert.Equal(90f, lid.Rotation, 0.001f);
    }

    [Fact]
    public void ALayerCanWaitForTheMomentInWhichItMoves()
    {
        Show("bg_yard");
        Pass(3f);
        Node boat = Places.FindInBackground("boat")!;
        Assert.Equal(0f, boat.LocalPosition.X, 1f);
        Flags.SetFlag("gone:true");
        Pass(1f);
        Assert.Equal(50f, boat.LocalPosition.X, 2f);        // from the start of its own time, not from that of the place
        Flags.SetFlag("gone:false");
        Pass(3f);
        Assert.Equal(100f, boat.LocalPosition.X, 2f);       // to its end
        Flags.SetFlag("gone:true");
        Pass(1f);
        Assert.Equal(50f, boat.LocalPosition.X, 2f);        // and again from the start
    }

    [Fact]
    public void AllPlacesThatHangTogetherAreBuiltOnceAndTheWaysLeadThere()
    {
        Places.InitBackgrounds(["bg_room", "btn_map@lit:true", "bg_yard@door:true"], "1_1");
        Assert.Empty(Views);
        Assert.Equal(["bg_room", "bg_pier", "bg_yard"], Scene.SceneObjects.goPanel_Background.Children.ToArray().Select(view => view.Name));
        Assert.Equal([("bg_room", -1, ""), ("bg_yard", 0, "door:true")], Places.ListMovableBackground.Values.Select(place => (place.BackgroundID, place.Index, place.isMovable)));

        Scene.MainController.ChangeUIMode(GameMainController.GameUIMode.SearchUI);
        Pass(0.6f);
        Show("bg_room");
        Node r = Places.FindInBackground("NavigationMenu/Right")!;
        Walk(2);
        Assert.Equal(["bg_room"], Views);               // after a fade
        Pass(1.1f);
        Assert.Equal(["bg_yard"], Views);
        Walk(0);
        Assert.Equal(["bg_room"], Views);

        Assert.False(Places.IsShowButtonMap());
        Flags.SetFlag("lit:true");
        Assert.True(Places.IsShowButtonMap());
        Flags.SetFlag("lit:false");
        Assert.True(Places.IsShowButtonMap());
        Places.ClearData();
        Assert.Empty(Scene.SceneObjects.goPanel_Background.Children.ToArray());
        Places.InitBackgrounds(["bg_shed"], "1_1");
        Assert.False(Places.IsShowButtonMap());         // there is nowhere to go
    }

    [Theory]
    [InlineData("B@off-B", false, "B,off-B")]
    [InlineData("off-B@B", true, "B")]                  // it has already been saved, so it replaces everything
    [InlineData("off-B@C@none", false, "off-B,C")]
    public void OptionsAreRemembered(string options, bool isShown, string record)
    {
        Show("bg_room");
        Places.BackgroundOption(options.Replace("B", "G/B", StringComparison.Ordinal).Replace("C", "G/H/C", StringComparison.Ordinal));
        Assert.Equal(isShown, Places.FindInBackground("G/B")!.Active);
        Assert.Equal(record.Replace("B", "G/B", StringComparison.Ordinal).Replace("C", "G/H/C", StringComparison.Ordinal), Flags.GetFlag("bg_opt_bg_room"));
    }

    [Theory]
    [InlineData("off-A-fade:0.5", false)]
    [InlineData("off-A-fade:0.5@A", true)]
    [InlineData("off-A-fade:0.5@A-fade:0.2", true)]
    [InlineData("off-A@A-fade:0.5@off-A", false)]
    public void TheLastOrderWins(string options, bool isShown)
    {
        Show("bg_room");
        Node thing = Places.FindInBackground("A")!;
        foreach (string option in options.Split('@'))
        {
            Places.BackgroundOption(option);
            Pass(0.1f);
        }
        Pass(0.6f);
        Assert.Equal(isShown, thing.Active);
        thing.Active = true;
        Pass(0.1f);
        Assert.Equal(255u, World.Renderer.List.Vertices[0].Color >> 24);        // there is nothing behind it
    }

    [Fact]
    public void ALayerFollowsItsFlags()
    {
        Show("bg_yard");
        Node watches = Places.FindInBackground("watches")!, once = Places.FindInBackground("once")!;
        Assert.Equal((false, false), (watches.Active, once.Active));
        Flags.SetFlag("door:true");
        Assert.Equal((true, false, "yes"), (watches.Active, once.Active, Flags.GetFlag("seen")));
        Flags.SetFlag("door:false");
        Assert.True(watches.Active);                    // only "hide_when" hides
        once.Get<TmxUtility>()!.show();
        Assert.False(once.Active);
        Flags.SetFlag("door:true");
        once.Get<TmxUtility>()!.show("fade:0.5");
        Assert.True(once.Active);

        watches.Get<TmxUtility>()!.hide("fade:0.5");
        Flags.SetFlag("door:true");                     // this does not bring it back
        Pass(0.6f);
        Assert.False(watches.Active);
        Scenes.Open("Gallery");
        NotificationCenter.Instance!.PostNotification("door", "true");      // nothing listens any more
    }

    [Fact]
    public void PeopleOfThePlaceComeWhenNobodySpeaks()
    {
        Show("bg_yard");
        SpriteRendererGroup person = Places.FindInBackground("person")!.Get<SpriteRendererGroup>()!;
        Assert.Equal(0f, person.AlphaSelf);
        Places.ActiveBackgroundCharacter(true);
        Pass(0.1f);
        Places.ActiveBackgroundCharacter(false);
        Places.ActiveBackgroundCharacter(true);
        Pass(0.27f);
        Assert.Equal((1f, 0f), (Places.CurrentBackground!.Part("NavigationMenu").Get<SpriteRendererGroup>()!.AlphaSelf, person.AlphaSelf));    // the ways out do not wait
        Pass(0.33f);
        Assert.Equal(1f, person.AlphaSelf);
    }

    [Fact]
    public void ALayerBringsWhatItAsksFor()
    {
        Show("bg_yard");
        Node guest = Places.FindInBackground("guest")!;
        Puppet cat = guest.Part<Puppet>("cat(Clone)/Cat");
        Assert.Equal((SortingLayer.Background, 4), (cat.SortingLayer!.Value, cat.Order!.Value));
        Assert.Equal([Vector2.Zero, Vector2.Zero], new[] { cat.Node, guest.Part("Tap(Clone)") }.Select(node => Vector2.Round(node.WorldPosition)));
        Assert.NotNull(guest.Get<Sway>());
    }

    /// <summary>If the player is in a place that the plan does not show, he first has to select one.</summary>
    [Fact]
    public void ThePlanLeadsToAPlaceThatIsChosenThere()
    {
        Places.InitBackgrounds(["bg_room", "bg_yard@door:true", "bg_pier"], "1_1");
        Show("bg_shed");
        Scene.SearchUIController_.ButtonMapClicked();
        Pass(0.4f);
        Node plan = Scene.InGamePopupController.Get(InGamePopupType.Map)!;
        UIButton move = plan.GetBelow<PopupMapController>()!.goBtnMove;
        Toggle[] cells = [.. plan.GetAllBelow<Toggle>()];
        Assert.Equal((2, false), (cells.Length, move.IsInteractable));
        move.Click();
        cells[1].IsOn = true;
        Assert.True(move.IsInteractable);
        move.Click();
        Pass(4f);
        Assert.Equal(("bg_pier", "bg_pier", true), (Places.ActiveBackgroundName, Flags.GetFlag(StoryFlag.Background), Taps.Enabled));
    }

    [Fact]
    public void ThePlacesSoundEndsWithIt()
    {
        Show("bg_room");                                // this loads the yard, too, but it is not visible
        Assert.Equal("", PlayingLoops());
        Show("bg_yard");
        Assert.Equal("open 0.3", PlayingLoops());
        Show("bg_shed");                                // this place has the same music, which continues
        Assert.Equal("open 0.5", PlayingLoops());
        Show("bg_room");
        Pass(0.4f);
        Assert.Equal("", PlayingLoops());
        Show("bg_yard");
        Assert.Equal("open 0.3", PlayingLoops());
        Places.isStopedBGM = true;
        Show("bg_room");
        Pass(0.4f);
        Show("bg_yard");
        Assert.Equal("", PlayingLoops());

        static string PlayingLoops() => string.Join(", ", AudioManager.AudioManagerInstance!.PlayingSounds
            .Where(sound => sound.Loops == PlayingSound.Forever)
            .Select(sound => FormattableString.Invariant($"{sound.AudioID} {sound.VolumeItem:0.#}")));
    }

    /// <summary>Most ways out lead there without a fade: until its pictures are decoded, the window keeps the last frame.</summary>
    [Fact]
    public void APlaceIsOnlySeenWithAllItsPictures()
    {
        World.Renderer.Decoded += static _ => { };      // pictures are only decoded if a window needs them
        for (int visit = 0; visit < 2; visit++)
        {
            Show("bg_room");
            Assert.Equal((false, true), (IsSeen(), World.Renderer.List.IsIncomplete));
            while (Assets.Loading > 0)
                Frame();
            Assert.Equal((true, false), (IsSeen(), World.Renderer.List.IsIncomplete));
            Pass(2f);
            Assets.Release();
            Assert.True(IsSeen());                      // what is decoded later does not hide the rest again
            Group panel = Places._goBackgroundPanel.GetOrAdd<Group>();
            panel.Alpha = 0f;                           // as during a film
            Pass(2f);
            Assets.Release();
            Assert.Equal((false, false, 0), (IsSeen(), World.Renderer.List.IsIncomplete, Assets.Loading));
            panel.Alpha = 1f;
            Assert.False(IsSeen());
            while (Assets.Loading > 0)
                Frame();
            Assert.True(IsSeen());
            Places.Unload_Background();
            Pass(2f);
            Assets.Release();
        }

        bool IsSeen()
        {
            Witness witness = Places.CurrentBackground!.GetOrAdd<Witness>();
            witness.Picture = null;
            Frame();
            return witness.Picture is not null;
        }
    }

    [Fact]
    public void APlaceWithoutAMapSaysItsName()
    {
        Show("bg_moon");
        Assert.Equal("bg_moon", Places.CurrentBackground!.GetBelow<Text>()!.Value);
        Show("bg_white");
        Assert.Equal(Color.White, Places.CurrentBackground!.GetBelow<Image>()!.Color);
        Assert.Equal(["bg_white"], Views);
    }

    /// <summary>Uses one of the exits: 0 left, 1 top, 2 right, 3 bottom.</summary>
    private void Walk(int way)
    {
        string name = new[] { "Left", "Top", "Right", "Bottom" }[way];
        Pass(0.1f);                                     // it must be visible first
        Tap(Places.FindInBackground($"NavigationMenu/{name}")!);
    }
}
