namespace Engine;

/// <summary>A component that knows more about what content gives it than that it is there.</summary>
public interface IChecked
{
    /// <summary>Logs what does not fit. Called when content is built, too, with all fields set and nothing alive.</summary>
    void ReportMistakes();
}
