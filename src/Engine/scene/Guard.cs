using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Keeps a fault in one callback from taking the frame down with it: it is logged, and everybody else goes on.</summary>
public static class Guard
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Call<T>(T on, Action<T> call)
    {
        try
        {
            call(on);
        }
        catch (Exception e)
        {
            Report(on, e);
        }
    }

    public static void Report<T>(T on, Exception e) => Log.Error($"{on?.GetType().Name}", e);
}
