using System.Runtime.InteropServices;

namespace Moonforge.Engine.Window;

/// <summary>The memory that drawing takes outside the runtime's own.</summary>
public static unsafe class NativeHeap
{
    private const int MostHeaps = -8;

    /// <summary>
    /// On Linux every thread gets a heap of its own, and none of them shrinks. Pictures are made by many threads, one
    /// after the other, so two heaps do as well. To be called before threads begin.
    /// </summary>
    public static void Share()
    {
        if (NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "mallopt", out var option))
            ((delegate* unmanaged<int, int, int>)option)(MostHeaps, 2);
    }
}
