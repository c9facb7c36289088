using System.Collections;

namespace Game.MiniGame;

public sealed partial class GA_dining
{
    private static readonly string[] Dishes = ["_omelette rice", "_pasta", "_steak"];

    // Shortest and longest pauses before somebody brings water, enters as a guest, or serves a dish
    public float WaterSpanTime_mini = 0.5f;
    public float WaterSpanTime_max = 3f;
    public float MobManSpanTime_mini = 3f;
    public float MobManSpanTime_max = 7f;
    public float AtoriFoodCarrySpanMini = 0.5f;
    public float AtoriFoodCarrySpanMax = 3f;

    private Meal _meal;
    private bool _hasCalled;
    private bool _hasLeftDishes;
    private bool _isWaterOnItsWay;
    private string _dish = "";
    private Puppet? _waitress;

    /// <summary>The state of the guest who has come to eat.</summary>
    private enum Meal
    {
        /// <summary>There is no guest, or he has left.</summary>
        None = 0,

        /// <summary>He is reading, waiting or eating.</summary>
        Seated = 1,

        /// <summary>Somebody is on the way to take his order or to serve it.</summary>
        Ordering = 2,
    }

    /// <summary>
    /// One of the waitresses goes round with the water jug. While a guest is in the room she starts at the kitchen, because he uses the other end.
    /// </summary>
    [FromContent]
    public void water_Action()
    {
        _isWaterOnItsWay = true;
        bool isFromKitchen = Happens(0.5f) || _meal != Meal.None;
        Send(Happens(0.5f) ? skaAtori : skaNeko, isFromKitchen ? "dining_water_l" : "dining_water_r", () =>
        {
            _isWaterOnItsWay = false;
            ServeNext();
        });
    }

    /// <summary>The guest has read the menu and calls.</summary>
    [FromContent]
    public void orderAction() => Run(Call());

    /// <summary>Takes the guest's order and serves it.</summary>
    [FromContent]
    public void atoriNekoChumonAnimeStart() => Run(TakeOrder());

    private void OnGuestEvent(PuppetEntry entry, PuppetEvent fired)
    {
        switch (fired.Name)
        {
            case "starting_point":
                orderAction();
                break;
            case "layerchange_on":
                MRMob_man.Order = 14;
                break;
            case "layerchange_off":
                MRMob_man.Order = 19;
                break;
        }
    }

    private void OnWaitressEvent(PuppetEntry entry, PuppetEvent fired)
    {
        switch (fired.Name)
        {
            case "order_start":
                skaMobu_man.Play(GuestClip("04"), loops: false);
                break;
            case "meal_start":
                Play(skaMobu_man, GuestClip("05") + _dish, () =>
                {
                    _hasLeftDishes = true;
                    _meal = Meal.None;
                });
                break;
            case "meal_end":
                Clear(skaMobu_man);                     // removes what he has left on the table
                break;
            case "layerchange_on":
                MRNeko.Order = 16;
                break;
            case "layerchange_off":
                MRNeko.Order = 19;
                break;
        }
    }

    private string GuestClip(string number) => $"{_table:00}_{number}";

    /// <summary>A guest comes in, sits down and reads the menu.</summary>
    private IEnumerator Arrive()
    {
        yield return Waits.Seconds(Between(MobManSpanTime_mini, MobManSpanTime_max));
        yield return Waits.While(() => _isWaterOnItsWay);         // otherwise he would bump into the jug
        Dress(skaMobu_man, isMan: true);
        SortTable();
        goMob_man.Active = true;
        _meal = Meal.Seated;
        skaMobu_man.Play(GuestClip("01"), loops: false, mixSeconds: 0f);
        skaMobu_man.Then(GuestClip("02"), loops: false);
    }

    private IEnumerator Call()
    {
        yield return Waits.Seconds(Between(1f, 5f));
        _hasCalled = true;
        skaMobu_man.Play(GuestClip("03"));              // repeats until somebody comes
    }

    /// <summary>After serving, decides what to do next.</summary>
    private void ServeNext()
    {
        if (_isWaterOnItsWay)
            Wait(1f, ServeNext);
        else if (_hasCalled && _meal != Meal.Ordering)
            atoriNekoChumonAnimeStart();
        else if (_hasLeftDishes && _meal == Meal.None)
            ClearTable();
        else
            Run(BringWater());
    }

    private IEnumerator BringWater()
    {
        if (_table == 2 && !_hasCalled && _meal != Meal.Ordering)
            SortTable();
        yield return Waits.Seconds(Between(WaterSpanTime_mini, WaterSpanTime_max));
        yield return Waits.While(() => skaMobu_man.IsPlaying(GuestClip("01")));
        water_Action();
    }

    private IEnumerator TakeOrder()
    {
        yield return Waits.Seconds(Between(3f, 8f));
        _meal = Meal.Ordering;
        SortTable();
        _hasCalled = false;
        if (_waitress == skaNeko)
            Send(skaAtori, $"dining_01_{_table}", () => Run(BringDish()));
        else
            Send(skaNeko, $"dining01_{_table}", () => Run(BringDish()));
    }

    /// <summary>穀雨 serves the dish herself: the lid is lifted, and somebody is impressed.</summary>
    private IEnumerator BringDish()
    {
        yield return Waits.Seconds(Between(AtoriFoodCarrySpanMini, AtoriFoodCarrySpanMax));
        _dish = OneOf(Dishes);
        Send(skaAtori, $"dining_02_{_table}{_dish}", () =>
        {
            _meal = Meal.Seated;
            ServeNext();
        });
    }

    /// <summary>小滿 eats the leftovers, and the next guest can come.</summary>
    private void ClearTable()
    {
        if (_table == 2)
            SortTable();
        Send(skaNeko, $"dining02_{_table}{_dish}", () =>
        {
            _hasLeftDishes = false;
            ServeNext();
            Run(Arrive());
        });
    }

    /// <summary>There is only one apron, so a waitress appears when the other one has gone.</summary>
    private void Send(Puppet waitress, string clip, Action then)
    {
        Clear(waitress == skaAtori ? skaNeko : skaAtori);
        _waitress = waitress;
        Play(waitress, clip, then, mixSeconds: 0f);
    }

    /// <summary>Sorts people by their distance. At tables 2 and 3 it depends on why a waitress goes there.</summary>
    private void SortTable()
    {
        bool isServed = _hasCalled || _hasLeftDishes;
        MRTable.Order = 25;
        (MRAtori.Order, MRNeko.Order, MRMob_man.Order) = _table switch
        {
            2 when isServed => (16, _hasLeftDishes ? 19 : 16, 18),
            2 => (20, 20, 16),
            3 when isServed => (20, 20, 14),
            4 => (20, 20, 27),
            _ => (20, 20, 18),
        };
    }
}
