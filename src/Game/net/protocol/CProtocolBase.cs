using Game.Core;
using Game.Save;
using LuaInterfaces;

namespace GameProtocol;

/// <summary>
/// A request, which begins with the player who sends it. Fields that were not set are filled in from this device and its player
/// when they are first read.
/// </summary>
public abstract class CProtocolBase : ProtocolRecord
{
    public string m_strUserID
    {
        get
        {
            if (field.Length == 0)
                field = LocalSave.Instance.GetUserID();
            return field;
        }
        set;
    } = "";

    public ushort m_nSoftVersion { get => field == 0 ? PlatformHelper.GetAppVersionCode() : field; set; }

    public string m_strDeviceID
    {
        get
        {
            if (field.Length == 0)
                field = BaseInterface.GetDeviceUniqueID();
            return field;
        }
        set;
    } = "";

    public string m_strAccessToken
    {
        get
        {
            if (field.Length == 0)
                field = LocalSave.Instance.GetServerUserID().ToString();
            return field;
        }
        set;
    } = "";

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
}
