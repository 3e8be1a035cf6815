namespace Desktop.Drive;

/// <summary>A step that cannot be done. What <paramref name="canRetry"/> is tried again for a while, until the step has acted.</summary>
public sealed class StepException(string message, bool canRetry = false) : Exception(message)
{
    public bool CanRetry => canRetry;
}
