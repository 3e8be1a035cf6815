using Game.Save;
using LuaInterfaces;

namespace GameProtocol;

/// <summary>A request: it begins with who asks. What nobody has set is that of this device when it is first read.</summary>
public abstract class CProtocolBase : ProtocolRecord
{
    private const ushort SoftVersion = 2;

    public string m_strUserID { get => field = Or(field, LocalSave.Instance.GetUserID); set; } = "";

    public ushort m_nSoftVersion { get => field = field == 0 ? SoftVersion : field; set; }

    public string m_strDeviceID { get => field = Or(field, BaseInterface.GetDeviceUniqueID); set; } = "";

    public string m_strAccessToken { get => field = Or(field, static () => LocalSave.Instance.GetServerUserID().ToString()); set; } = "";

    public sealed override void ReadFromStream(CustomBinaryReader reader)
    {
        m_strUserID = reader.ReadString();
        m_nSoftVersion = reader.ReadUInt16();
        m_strDeviceID = reader.ReadString();
        m_strAccessToken = reader.ReadString();
        base.ReadFromStream(reader);
    }

    public sealed override void WriteToStream(CustomBinaryWriter writer)
    {
        writer.Write(m_strUserID);
        writer.Write(m_nSoftVersion);
        writer.Write(m_strDeviceID);
        writer.Write(m_strAccessToken);
        base.WriteToStream(writer);
    }

    private static string Or(string value, Func<string> otherwise) => value.Length > 0 ? value : otherwise();
}
