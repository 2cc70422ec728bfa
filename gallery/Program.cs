using Moonforge.Gallery;

return Commands.Run(args);
