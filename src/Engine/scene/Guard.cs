using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Keeps a fault in one callback from taking the frame down with it: it is logged, and everybody else goes on.</summary>
public static class Guard
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Call<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
        }
        catch (Exception e)
        {
            Report(target, e);
        }
    }

    public static void Report<T>(T target, Exception e) => Log.Error($"{target?.GetType().Name}", e);
}
