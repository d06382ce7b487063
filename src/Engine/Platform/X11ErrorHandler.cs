using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velkor.Engine.Logging;

namespace Velkor.Engine.Platform;

/// <summary>
/// Logs errors from the X server. The default handler exits, although most errors are harmless: for example, another program asked for the
/// clipboard and closed before it got the text.
/// </summary>
static unsafe class X11ErrorHandler
{
    public static void Install() => XSetErrorHandler(&OnError);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int OnError(nint display, XErrorEvent* error)
    {
        Log.Warning($"X11 error {error->ErrorCode} in request {error->RequestCode}.{error->MinorCode}");
        return 0;
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, XErrorEvent*, int> handler);

    [StructLayout(LayoutKind.Sequential)]
    readonly struct XErrorEvent
    {
        public readonly int Type;
        public readonly nint Display;
        public readonly nuint ResourceId;
        public readonly nuint Serial;
        public readonly byte ErrorCode;
        public readonly byte RequestCode;
        public readonly byte MinorCode;
    }
}
