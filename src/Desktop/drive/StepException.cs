namespace Desktop.Drive;

/// <summary>A step cannot be done.</summary>
/// <param name="canRetry">Whether the step is tried again for a while, unless it has acted already.</param>
public sealed class StepException(string message, bool canRetry = false) : Exception(message)
{
    public bool CanRetry => canRetry;
}
