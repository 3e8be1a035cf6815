using System.Reflection;
using System.Runtime.CompilerServices;

namespace ClientNet.Common;

/// <summary>Small records as they lie in memory: each field at a multiple of its own size, with zeros between them.</summary>
public static partial class ValueHelper
{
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
