namespace ClientLogic.Logic;

/// <summary>All properties of an object that something can change, for a while or for good.</summary>
public sealed partial class PropertyUpdaterBox
{
    private readonly List<TimeUpdInfo> timedUpdates = [];

    [ForScripts]
    public void RegTimeUpd(int propertyID, uint durationTick, int updateID) =>
        timedUpdates.Add(new(propertyID, updateID, TimeAPI.GetTick() + durationTick));

    /// <summary>A change of a property that ends at some time.</summary>
    private readonly record struct TimeUpdInfo(int PID, int UpdID, uint EndTick);
}
