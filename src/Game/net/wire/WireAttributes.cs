namespace ClientNet.Network;

/// <summary>
/// A record that is sent inside packets. The class lists its <see cref="WireAttribute"/> fields in the order in which they are sent,
/// with their cleared values; the compiler adds <c>CleanUp</c>, <c>CopyFrom</c>, <c>GetPacketSize</c>, <c>Read</c> and
/// <c>Write</c>, each unless the class has its own. What a class adds to one of them goes into its hook:
/// <c>partial void OnCleaned()</c>, <c>OnCopied(source)</c>, <c>OnRead()</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DataRecordAttribute : Attribute;

/// <summary>The body of a packet: like a <see cref="DataRecordAttribute"/>, with <c>GetSize</c>.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PacketBodyAttribute : Attribute;

/// <summary>
/// Makes <c>==</c> compare all fields of two records. <c>Equals</c> still asks whether both are the same object.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ByValueAttribute : Attribute;

/// <summary>
/// A field that is sent: a number, a bool, an enum, a list or another record. Its initial value is also its cleared value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WireAttribute : Attribute;

/// <summary>
/// A field that tells records of one kind apart. Gives the record equality by these fields,
/// and <c>IsValid</c> by the first of them. Without one a record is as valid as the record that is its base, or always.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;
