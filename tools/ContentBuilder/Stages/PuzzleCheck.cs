using System.Globalization;

namespace ContentBuilder;

/// <summary>Checks whether the player can give the answer of a puzzle.</summary>
internal static class PuzzleCheck
{
    public static IEnumerable<string> MistakesIn(PlaceLayer puzzle, StagePlaces places, StageStock stock)
    {
        string kind = puzzle.Layer.Properties.GetValue("p_type");
        if (kind is "" or "customize")
            return [];
        string answer = puzzle.Layer.Properties.GetValue("p_answer");
        List<PlaceLayer> inputs = places.Layers.FindAll(layer => layer.View == puzzle.View && layer.Layer.Properties.GetValue("p_root") == puzzle.Path);
        bool canBeGiven = answer != "" && kind switch
        {
            "taptap" => answer.All(digit => Input(digit.ToString()) is not null),
            "select" => int.TryParse(answer, CultureInfo.InvariantCulture, out int number) && Input($"{number + 1}") is not null && Input("teiji") is not null,
            "password" => InPlaces((input, value) => DialOf(input)?.Split(',').Contains(value) == true),
            "item" => InPlaces((input, value) => input.Layer.Properties.GetValue("p_list_item").Split(',').Contains(value) && stock.Items.Contains(value)),
            _ => false,
        };
        return canBeGiven ? [] : [$"there is no way to give the answer \"{answer}\""];

        PlaceLayer? Input(string index) => inputs.Find(input => input.Layer.Properties.GetValue("p_index") == index);

        bool InPlaces(Func<PlaceLayer, string, bool> takes) =>
            answer.Split(',').Index().All(value => value.Item == "" || Input($"{value.Index + 1}") is { } input && takes(input, value.Item));

        string? DialOf(PlaceLayer input) => places.Layers
            .Find(layer => layer.View == puzzle.View && layer.Path == input.Layer.Properties.GetValue("p_image"))?.Layer.Properties.GetValue("p_list_image");
    }
}
