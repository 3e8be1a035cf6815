/*
 * Looks up entries of the login answer's lists by position; a missing list or entry gives 0 for a
 * time and null for a restore item.
 */
namespace GameProtocol;

public sealed partial class CRespUserLoginPacket
{
    public ulong GetServerTime() => GetTime(CTimestampItem.EItemIndex.ECurSrvItemIndex);

    public ulong GetHarvestTime() => GetTime(CTimestampItem.EItemIndex.EHarvestItemIndex);

    public CRestoreItem? GetRestore(int index) => m_arrayRestoreData?.ElementAtOrDefault(index);

    private ulong GetTime(CTimestampItem.EItemIndex index) => m_arrayTimestampData?.ElementAtOrDefault((int)index)?.m_i64Timestamp ?? 0;
}
