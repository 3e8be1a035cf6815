using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace ClientNet.Common;

/// <summary>Small records as they lie in memory: each field at a multiple of its own size, with zeros between them.</summary>
public static partial class ValueHelper
{
    /// <summary>The buffers of <see cref="GetObjectToByte"/>, by the kind of record and the caller's number.</summary>
    public static Dictionary<(Type Record, int Index), byte[]> BYTE_LIST_ID_LIST => Singletons.Get<Dictionary<(Type, int), byte[]>>();

    /// <summary>The bytes of a record, good until the next call with the same kind and number.</summary>
    public static byte[] GetObjectToByte<T>(T record, int index) where T : unmanaged
    {
        ref var bytes = ref CollectionsMarshal.GetValueRefOrAddDefault(BYTE_LIST_ID_LIST, (typeof(T), index), out _);
        bytes ??= new byte[Unsafe.SizeOf<T>()];
        MemoryMarshal.Write(bytes, record);
        foreach (var gap in Gaps<T>.At)
            bytes[gap] = 0;
        return bytes;
    }

    /// <summary>The record that <see cref="GetObjectToByte"/> has written.</summary>
    public static T GetByteToObject<T>(byte[] data, int size) where T : unmanaged => MemoryMarshal.Read<T>(data.AsSpan(0, size));

    /// <summary>The bytes of a record that belong to none of its fields. What lies there is chance.</summary>
    private static class Gaps<T>
    {
        public static readonly int[] At = Find();

        private static int[] Find()
        {
            if (typeof(T).IsPrimitive || typeof(T).IsEnum)
                return [];
            var (end, gaps) = (0, new List<int>());
            foreach (var field in typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            {
                var size = RuntimeHelpers.SizeOf(field.FieldType.TypeHandle);
                for (; end % size != 0; end++)
                    gaps.Add(end);
                end += size;
            }

            gaps.AddRange(Enumerable.Range(end, Unsafe.SizeOf<T>() - end));
            return [.. gaps];
        }
    }
}
