namespace ClientLogic.Data;

public sealed partial class PlayerShortDetailInfo
{
    /// <summary>Marks what differs from a record that was never touched.</summary>
    public void CreateUpdateFlag() => CreateUpdateFlag(PlayerShortDetailInfo.Default());

    public void CreateUpdateFlag(PlayerShortDetailInfo _default) => PropertyDelta.Mark(UpdateFlag, ShortProp, _default.ShortProp);

    public void CopyChanged(PlayerShortDetailInfo src)
    {
        UpdateFlag.CopyFrom(src.UpdateFlag);
        PropertyDelta.Copy(UpdateFlag, src.ShortProp, ShortProp);
    }

    public void ToPlayerDetail(PlayerDetail src) => PropertyDelta.Copy(UpdateFlag, ShortProp, src.BaseProp.AsSpan(First));
}
