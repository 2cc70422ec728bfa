using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Moonforge.Engine.Logging;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Engine.Audio;

/// <summary>Plays what the mixer gives. Without a sound card the game is silent.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    private const int LongestMix = 4096;

    private static readonly float[] s_buffer = new float[LongestMix];

    private readonly SDL_AudioStream* _stream;

    public AudioDevice()
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = AudioMixer.SampleRate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (_stream == null)
        {
            Log.Info($"There is no sound ({SDL_GetError()}).");
            return;
        }
        AudioMixer.Main.HasDevice = true;
        SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        AudioMixer.Main.HasDevice = false;
        if (_stream != null)
            SDL_DestroyAudioStream(_stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Called on the device's own thread when it needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint userData, SDL_AudioStream* stream, int needed, int total)
    {
        for (var left = needed / sizeof(float); left > 0; left -= LongestMix)
        {
            var samples = s_buffer.AsSpan(0, Math.Min(left, LongestMix));
            AudioMixer.Main.Mix(samples);
            fixed (float* first = samples)
                SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
        }
    }
}
