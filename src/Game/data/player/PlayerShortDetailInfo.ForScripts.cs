/*
 * Marks and moves the three live values by their flags, either between two short records or into
 * the base properties of a PlayerDetail.
 */
namespace ClientLogic.Data;

public sealed partial class PlayerShortDetailInfo
{
    /// <summary>Marks what differs from a record that was never touched.</summary>
    public void CreateUpdateFlag() => CreateUpdateFlag(PlayerShortDetailInfo.Default());

    public void CreateUpdateFlag(PlayerShortDetailInfo _default) => PropertyDelta.MarkChanges(UpdateFlag, ShortProp, _default.ShortProp);

    public void CopyChanged(PlayerShortDetailInfo source)
    {
        UpdateFlag.CopyFrom(source.UpdateFlag);
        PropertyDelta.Copy(UpdateFlag, source.ShortProp, ShortProp);
    }

    /// <summary>
    /// The parameter source is the target here: slot 0 lands at BaseProp[FirstProperty], slot 2 two
    /// places on. Its own flags do not change.
    /// </summary>
    public void ToPlayerDetail(PlayerDetail source) => PropertyDelta.Copy(UpdateFlag, ShortProp, source.BaseProp.AsSpan(FirstProperty));
}
