using Com.Base;

namespace Com.Manager;

/// <summary>Takes the client from an empty process to running scripts, and drives it once a frame from then on.</summary>
public sealed partial class GameManager : BaseManager
{
}
